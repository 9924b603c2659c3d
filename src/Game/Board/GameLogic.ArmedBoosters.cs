/*
 * Arms the joker or the killer and spends it on the next fitting square. BoosterJoker and
 * BoosterKillerCandy set one of the flags killerActivated and jokerActivated and clear the other,
 * so arming one puts the other away. CustomTouch then sees each touch: it starts JokerAnimation or
 * KillerAnimation on a fitting square, or disarms the booster on another. Both animations change
 * the square first and report with OnBoosterUsed afterwards.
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
        // The other booster may have been armed until now, so its button and helper have to go out
        // too.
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

    /// <summary>
    /// The helper may be missing or hidden during a lesson; the button in the panel shows the state
    /// regardless.
    /// </summary>
    void ShowArmed(SpellKind spell, SceneObject? helper, bool active)
    {
        if (helper != null) helper.Active = active && !IsBoosterTutorialActive();       // the lesson says the same
        BoosterPanel.SetBoosterActiveState(spell, active);
    }

    /// <summary>
    /// Clears the flags only. Buttons and a charged booster are left to the caller, as Disarm
    /// shows.
    /// </summary>
    public override void ClearAllBoosters() => jokerActivated = killerActivated = false;

    /// <summary>Every touch comes here first. True when a waiting booster takes it.</summary>
    public bool CustomTouch(Cell cell)
    {
        if (killerActivated && cell.CanProtectorOrCandyBeRemovedByKillerBooster())
        {
            // Cleared before the animation starts, so that another touch during the killer's
            // flight can't spend the same booster again.
            ClearAllBoosters();
            ChangeJokerBoosterButtonActiveState(false);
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
        // During a booster lesson a touch on an unfit square leaves the booster armed, so the
        // player can try again.
        if (IsBoosterTutorialActive()) return false;
        // An unfit square puts the booster back, yet the answer stays false: the same touch goes
        // on as an ordinary one.
        if (AnyBoostersActivated()) Disarm();
        return false;
    }

    void Disarm()
    {
        ChangeJokerBoosterButtonActiveState(false);
        ChangeKillerBoosterButtonActiveState(false);
        // Reads killerActivated to choose the button, so it must come before ClearAllBoosters.
        // With the flag already cleared, an armed killer would restore the joker's button.
        BoosterPanel.GetBoosterButton(killerActivated ? SpellKind.Killer : SpellKind.Joker)?.RestoreChargedBooster();
        ClearAllBoosters();
        (chargedBooster, castingBooster) = (SpellKind.None, false);
    }

    public void JokerAnimation(Cell cell)
    {
        // Clears piece, cage and jelly first, to make room for FillCandy. CheckBurn follows the
        // filling, because the new piece may complete a match.
        cell.ActivateJoker();
        cell.FillCandy(null, null, jokerItem, ColorKind.None, silent: true, null);
        CheckBurn();
        SoundUtils.PlaySound(SoundFxManager.instance?.spawnJoker);
        OnBoosterUsed(SpellKind.Joker);
    }

    public void KillerAnimation(Cell cell) => StartRoutine(KillerRoutine(cell));

    IEnumerator KillerRoutine(Cell cell)
    {
        if (FlyingButton(SpellKind.Killer) is { } button)
        {
            // The routine spans many frames, so input stays blocked until UnblockInput at the end
            // of this branch. A new early exit in between would have to unblock it as well.
            BlockInput();
            // Its square is chosen: nothing more to ask for while it flies.
            ChangeKillerBoosterButtonActiveState(false);
            // The strike waits here until the flight is over; the square is untouched until then.
            yield return FlyRoutine(button, cell);
            cell.ActivateKiller();
            KillNeighbours();
            UpdateGoal();
            OnBoosterUsed(SpellKind.Killer);
            UnblockInput();
        }
        else
        {
            // With no button to fly there is nothing to wait for: the strike falls at once and
            // input is never blocked.
            cell.ActivateKiller();
            UpdateGoal();
            OnBoosterUsed(SpellKind.Killer);
        }
    }
}
