/*
 * Puts a mega candy on the board in place of a random plain one. BoosterMegaCandy locks the board
 * and starts a coroutine that waits for popups, unlocks, picks the victim, lets the booster fly
 * from its button if it can, and then swaps the pieces. FlyRoutine and the placement animation run
 * side by side and meet in the button's animating flags. A booster that finds no plain candy is
 * given back instead of being reported as used.
 */
using System.Collections;
using System.Numerics;

namespace Mirelglow;

// Boosters that put something on the board, with the flight from their button where the scene has one.
public partial class GameLogic
{
    /// <summary>
    /// Reused by each pick to avoid a new list; its content is only good until the next one.
    /// </summary>
    readonly List<NormalCandy> plainCandies = [];

    /// <summary>Any plain candy in view, or none.</summary>
    NormalCandy? PickPlainCandy()
    {
        plainCandies.Clear();
        foreach (var cell in visibleCells)
            if (cell.candy is NormalCandy candy) plainCandies.Add(candy);
        // The upper bound is excluded, so three candies give index 0, 1 or 2. An empty list
        // returns before a random number is drawn.
        return plainCandies.Count == 0 ? null : plainCandies[RandomRange(0, plainCandies.Count)];
    }

    /// <summary>The booster's button, when its effect flies from it to the board.</summary>
    BoosterButton? FlyingButton(SpellKind spell) =>
        useBoosterAnimations && BoosterPanel.GetBoosterButton(spell) is { } button && button.animatedBoosterPlacer != null ? button : null;

    static IEnumerator WaitForPopupsRoutine(double seconds = 0.1)
    {
        while (IngamePopupGeneral.PopupsShown()) yield return null;
        yield return Wait.For(seconds);
    }

    IEnumerator FlyRoutine(BoosterButton button, Cell cell)
    {
        // One flag for the one square, set before the animation starts so that the loop below has
        // something to wait on.
        button.animating = [true];
        AnimateBoosterPlacement(button, [cell]);
        while (button.animating[0])
        {
            // Repeated each frame, so a hint that comes up during the flight is dropped too.
            CancelHint();
            yield return null;
        }
    }

    public void AnimateBoosterPlacement(BoosterButton button, List<Cell>? cells)
    {
        if (button.animatedHideShowObject != null) button.animatedHideShowObject.Active = true;
        StartRoutine(AnimatePlacement(button, cells));
    }

    IEnumerator AnimatePlacement(BoosterButton button, List<Cell>? targets)
    {
        yield return Wait.For(0.5);
        var placers = new List<AnimatedBoosterPlacer>();
        // Null targets count as none: no placer is made and the wait below ends at once.
        for (int i = 0; i < (targets?.Count ?? 0); i++)
        {
            var target = targets![i];
            var placer = Spawn(button.animatedBoosterPlacer!, PiecesHolder);
            placer.Owner.LocalScale = Vector3.One;
            // Set before the flight's routine starts, or the wait below could take the placer for
            // landed.
            placer.Owner.Active = placer.onTheMove = true;
            placers.Add(placer);
            // The third argument tells the half of the board: with 8 columns it is false for 0 to
            // 3 and true for 4 to 7.
            placer.StartRoutine(placer.GoToAdventure(i, button, target.column >= Columns / 2, target.localPosition, Columns));
        }
        while (placers.Exists(static placer => placer != null && placer.onTheMove)) yield return null;
        if (button.animatedHideShowObject != null) button.animatedHideShowObject.Active = true;
    }

    public void BoosterMegaCandy(bool consume)
    {
        // Locked here and not in the coroutine, so the board is held from the call on. The
        // coroutine gives back this one lock.
        Lock();
        StartRoutine(BoosterMegaCandyCoroutine(consume));
    }

    /// <summary>The caller has locked the board; this gives the lock back.</summary>
    IEnumerator BoosterMegaCandyCoroutine(bool consume)
    {
        yield return WaitForPopupsRoutine();
        // Comes before the search for a victim, so that the early exit below has returned the lock
        // as well.
        Unlock();
        if (PickPlainCandy() is not { } victim)
        {
            Log.Error("No space for Mega candy");
            // Only a booster taken from the player goes back; with consume false nothing was owed.
            if (consume) GiveBack(SpellKind.Mega);
            yield break;
        }
        // Remembered before the flight, because the victim may be gone when it ends while the
        // square is still needed.
        var cell = victim.Cell!;
        if (FlyingButton(SpellKind.Mega) is { } button)
        {
            BlockInput();
            yield return FlyRoutine(button, cell);
            UnblockInput();
        }
        // The victim can vanish during the flight, hence the check. The square gets its mega candy
        // either way.
        if (victim != null) victim.Kill(killNeighbours: true, null, killJelly: true);
        cell.AddMegaCandy();
        if (consume) OnBoosterUsed(SpellKind.Mega);
    }
}
