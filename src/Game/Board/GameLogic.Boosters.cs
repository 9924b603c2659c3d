/*
 * Keeps the board's booster flags and gives boosters their entry points: casting, reporting a use,
 * reward amounts, the two that wait for a touch, and the ones with an immediate effect. The short
 * overloads hold no logic and forward to a fuller one, so behaviour belongs in the method they
 * call. The flags are public fields marked NotStored and are shared with the other parts of the
 * board. A waiting booster is known only by its flag, so clearing the flag is what calls it off.
 */
using System.Collections;

namespace Mirelglow;

public partial class GameLogic
{
    /// <summary>Paid for with destroyed candies instead of the player's stock.</summary>
    [NotStored] public SpellKind chargedBooster;
    /// <summary>A booster was cast and has not yet had its effect.</summary>
    [NotStored] public bool castingBooster;
    /// <summary>Waits for the square that the player will touch.</summary>
    [NotStored] public bool jokerActivated, killerActivated;

    /// <summary>
    /// Passes charged as false, so a caller that wants a charged cast has to use the overload with
    /// two arguments.
    /// </summary>
    public override void CastBooster(SpellKind spell) => CastBooster(spell, charged: false);
    public void CastBooster(SpellKind spellKind, bool charged) => throw new NotImplementedException();
    public override void OnBoosterUsed(SpellKind spellKind) => throw new NotImplementedException();
    /// <summary>
    /// Goes through the override, so a use reported here and one reported directly run the same
    /// method.
    /// </summary>
    public void OnBoosterUsedPublic(SpellKind spellKind) => OnBoosterUsed(spellKind);
    public void CheckBoosterTutorialAfterCast(SpellKind spellKind) => throw new NotImplementedException();
    public override int GetRewardAmountPerCast(SpellKind kind) => throw new NotImplementedException();
    /// <summary>
    /// Drops forVideoAds: both values give the amount of the overload with one argument.
    /// </summary>
    public override int GetRewardAmountPerCast(SpellKind kind, bool forVideoAds) => GetRewardAmountPerCast(kind);
    /// <summary>
    /// Drops only the two boosters that wait for a touch. castingBooster and chargedBooster keep
    /// their values.
    /// </summary>
    public override void ClearAllBoosters() => jokerActivated = killerActivated = false;
    public void BoosterJoker(int count) => throw new NotImplementedException();
    public void BoosterKillerCandy() => throw new NotImplementedException();
    public void ChangeJokerBoosterButtonActiveState(bool active) => throw new NotImplementedException();
    public void ChangeKillerBoosterButtonActiveState(bool active) => throw new NotImplementedException();
    /// <summary>A waiting booster takes the touch.</summary>
    public bool CustomTouch(Cell cell) => throw new NotImplementedException();
    public void JokerAnimation(Cell cell) => throw new NotImplementedException();
    public void KillerAnimation(Cell cell) => throw new NotImplementedException();
    public void AnimateBoosterPlacement(BoosterButton button, List<Cell>? cells) => throw new NotImplementedException();
    public IEnumerator PlaceJokerAsync(BaseColorCandy victim, int index, BoosterButton button) => throw new NotImplementedException();
    public void BoosterMegaCandy(bool consume) => throw new NotImplementedException();
    public void BoosterTimeFreeze() => throw new NotImplementedException();
    public void BoosterShuffle() => throw new NotImplementedException();
    public void BoosterAddTime(int seconds) => throw new NotImplementedException();
    public void BoosterAddMoves(int moves) => throw new NotImplementedException();
    public void BoosterBestHint() => throw new NotImplementedException();
    public static bool IsBoosterTutorialActive() => throw new NotImplementedException();
    public static bool IsTutorialActive() => throw new NotImplementedException();
}
