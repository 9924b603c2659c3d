/*
 * Carries the two boosters that need a target from the cast to their effect. BoosterJoker or
 * BoosterKillerCandy raises one flag and lowers the other, and CustomTouch later reads the flags
 * to decide whether the touched square takes the booster. If so, the effect goes through
 * UseAtRest, which starts it when the board has come to rest. The routine then tests the square
 * again and ends in OnBoosterUsed, which books the use, or in GiveBack.
 */
using System.Collections;

namespace Mirelglow;

// The joker and the killer wait for the square that the player touches next.
public partial class GameLogic
{
    public void BoosterJoker(int count)
    {
        (killerActivated, jokerActivated) = (false, true);
        ChangeJokerBoosterButtonActiveState(true);
        ChangeKillerBoosterButtonActiveState(false);
        tutorial!.CheckNextOnBoosterCast(SpellKind.Joker);
    }

    public void BoosterKillerCandy()
    {
        (killerActivated, jokerActivated) = (true, false);
        ChangeKillerBoosterButtonActiveState(true);
        ChangeJokerBoosterButtonActiveState(false);
        tutorial!.CheckNextOnBoosterCast(SpellKind.Killer);
    }

    public void ChangeJokerBoosterButtonActiveState(bool active) => ShowArmed(SpellKind.Joker, GameGui.instance?.JokerHelper, active);
    public void ChangeKillerBoosterButtonActiveState(bool active) => ShowArmed(SpellKind.Killer, GameGui.instance?.KillerHelper, active);

    void ShowArmed(SpellKind spell, SceneObject? helper, bool active)
    {
        if (helper != null) helper.Active = active && !IsBoosterTutorialActive();       // the lesson says the same
        BoosterPanel.SetBoosterActiveState(spell, active);
    }

    /// <summary>
    /// Lowers just the flags; buttons and helpers stay lit until the callers switch them off.
    /// </summary>
    public override void ClearAllBoosters() => jokerActivated = killerActivated = false;

    /// <summary>Every touch comes here first. True when a waiting booster takes it.</summary>
    public bool CustomTouch(Cell cell)
    {
        if (killerActivated && cell.CanProtectorOrCandyBeRemovedByKillerBooster())
        {
            // The flags fall before the wait for rest begins, so a second touch meanwhile is not
            // taken for the same booster.
            ClearAllBoosters();
            ChangeJokerBoosterButtonActiveState(false);
            ChangeKillerBoosterButtonActiveState(false);
            KillerAnimation(cell);
            return true;
        }
        if (jokerActivated && cell.CanJokerBePlaced())
        {
            ClearAllBoosters();
            ChangeKillerBoosterButtonActiveState(false);
            ChangeJokerBoosterButtonActiveState(false);
            JokerAnimation(cell);
            return true;
        }
        // During the lesson a touch on an unsuitable square leaves the booster armed; otherwise it
        // is disarmed, and the touch goes on as an ordinary one.
        if (IsBoosterTutorialActive()) return false;
        if (AnyBoostersActivated()) Disarm();
        return false;
    }

    /// <summary>The player keeps the booster that waits.</summary>
    public void Disarm()
    {
        ChangeJokerBoosterButtonActiveState(false);
        ChangeKillerBoosterButtonActiveState(false);
        // Needs the flags as they were, so it must come before ClearAllBoosters: with both down,
        // the joker's button would be chosen.
        BoosterPanel.GetBoosterButton(killerActivated ? SpellKind.Killer : SpellKind.Joker)?.RestoreChargedBooster();
        ClearAllBoosters();
        chargedBooster = SpellKind.None;
        castingBooster = false;
    }

    public void JokerAnimation(Cell cell) => UseAtRest(SpellKind.Joker, JokerRoutine(cell));
    public void KillerAnimation(Cell cell) => UseAtRest(SpellKind.Killer, KillerRoutine(cell));

    // Until the board has come to rest, something else may have fallen into the square.
    IEnumerator JokerRoutine(Cell cell)
    {
        if (!cell.CanJokerBePlaced())
        {
            GiveBack(SpellKind.Joker);
            yield break;
        }
        PlaceJoker(cell);
        CheckBurn();
        OnBoosterUsed(SpellKind.Joker);
    }

    void PlaceJoker(Cell cell)
    {
        cell.ActivateJoker();
        cell.FillCandy(null, null, jokerItem, ColorKind.None, silent: true, null);
        SoundUtils.PlaySound(SoundFxManager.instance?.spawnJoker);
    }

    IEnumerator KillerRoutine(Cell cell)
    {
        if (!cell.CanProtectorOrCandyBeRemovedByKillerBooster())
        {
            GiveBack(SpellKind.Killer);
            yield break;
        }
        var button = FlyingButton(SpellKind.Killer);
        // The kill waits until the button has landed. Without a button the candy goes at once and
        // the neighbours are spared.
        if (button != null) yield return FlyRoutine(button, cell);
        cell.ActivateKiller();
        if (button != null) KillNeighbours();
        UpdateGoal();
        OnBoosterUsed(SpellKind.Killer);
    }
}
