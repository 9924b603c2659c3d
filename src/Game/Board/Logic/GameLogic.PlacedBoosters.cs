/*
 * Puts a mega candy or a number of jokers in place of plain candies in view. Both public calls
 * hand UseAtRest a routine, which picks its squares when it first runs, not when it is made. Where
 * the button has an effect, the routine starts the flight and waits on button.animating, which has
 * one flag for each target square; then it places the pieces. A booster that finds no plain candy
 * ends before anything is placed, and OnBoosterUsed comes last, after the placing.
 */
using System.Collections;
using System.Numerics;

namespace Mirelglow;

// Boosters that put something on the board, with the flight from their button where the scene has one.
public partial class GameLogic
{
    const double SecondsBetweenJokers = 0.1, SecondsBeforeFlight = 0.15;

    /// <summary>
    /// Shared by all picks and refilled by FindPlainCandies, so what it holds must not be relied on
    /// across a yield.
    /// </summary>
    readonly List<NormalCandy> plainCandies = [];

    /// <summary>Any plain candy in view, or none.</summary>
    /// <param name="toSwap">One that is free and has a free neighbour, if there is any.</param>
    NormalCandy? PickPlainCandy(bool toSwap = false)
    {
        FindPlainCandies();
        // The wish narrows the list but can't empty it: of five candies with two that have a
        // partner, one of the two is drawn; if none has one, all five stay in the draw.
        if (toSwap && plainCandies.Exists(HasPartner)) plainCandies.RemoveAll(candy => !HasPartner(candy));
        return plainCandies.Count == 0 ? null : plainCandies[RandomRange(0, plainCandies.Count)];
    }

    /// <summary>
    /// Cell is set because the candidates were read from their squares. The partner may be a bonus
    /// candy, since it stays where it is.
    /// </summary>
    bool HasPartner(NormalCandy candy) => candy.Cell!.CanMove() && Array.Exists(Neighbours4, side =>
        GetCandy(candy.Cell.column + side.x, candy.Cell.row + side.y) is NormalCandy { Cell: { } place } other
            && place.CanMove() && AreNeighbours(candy, other));

    // A bonus candy is none: whoever takes its place would take its bonus too.
    void FindPlainCandies()
    {
        plainCandies.Clear();
        foreach (var cell in visibleCells)
            if (cell.candy is NormalCandy candy and not BonusCandy) plainCandies.Add(candy);
    }

    /// <summary>The button whose effect carries the booster to the board; none where it acts at once.</summary>
    BoosterButton? FlyingButton(SpellKind spell) =>
        useBoosterAnimations && BoosterPanel.GetBoosterButton(spell) is { } button && button.animatedBoosterPlacer != null ? button : null;

    IEnumerator FlyRoutine(BoosterButton button, Cell cell)
    {
        using var touches = Touches.Hold(this);
        // Set before the flight starts, as the loop below ends as soon as the flag is false.
        button.animating = [true];
        AnimateBoosterPlacement(button, [cell]);
        while (button.animating[0])
        {
            // Repeated each frame, because a search for moves during the flight could set a new
            // hint.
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
        yield return Wait.For(SecondsBeforeFlight);
        var placers = new List<AnimatedBoosterPlacer>();
        // No list means no flight. The index i goes along to tell the placer which target it
        // serves, so the order of the list must match the flags in button.animating. With nine
        // columns, 9 / 2 is 4, so the middle column counts with the right half.
        for (int i = 0; i < (targets?.Count ?? 0); i++)
        {
            var target = targets![i];
            var placer = Spawn(button.animatedBoosterPlacer!, PiecesHolder);
            placer.Owner.LocalScale = Vector3.One;
            placer.Owner.Active = placer.onTheMove = true;
            placers.Add(placer);
            placer.StartRoutine(placer.GoToAdventure(i, button, target.column >= Columns / 2, target.localPosition, Columns));
        }
        while (placers.Exists(static placer => placer != null && placer.onTheMove)) yield return null;
        if (button.animatedHideShowObject != null) button.animatedHideShowObject.Active = true;
    }

    public void BoosterMegaCandy(bool consume) => UseAtRest(SpellKind.Mega, BoosterMegaCandyCoroutine(consume));

    IEnumerator BoosterMegaCandyCoroutine(bool consume)
    {
        if (PickPlainCandy(toSwap: true) is not { } victim)
        {
            Log.Warning("No space for Mega candy");
            if (consume) GiveBack(SpellKind.Mega);
            yield break;
        }
        if (FlyingButton(SpellKind.Mega) is { } button) yield return FlyRoutine(button, victim.Cell!);
        Replace(victim, static cell => cell.AddMegaCandy());
        if (consume) OnBoosterUsed(SpellKind.Mega);
    }

    /// <summary>One joker booster for so many jokers, wherever there are plain candies.</summary>
    public void PlaceJokers(int count) => UseAtRest(SpellKind.Joker, PlaceJokersRoutine(count));

    IEnumerator PlaceJokersRoutine(int count)
    {
        FindPlainCandies();
        var cells = new List<Cell>();
        // Each drawn candy leaves the list before the next draw, so no square comes twice. Asked
        // for three with two plain candies in view, it takes both, warns, and the booster still
        // counts as used.
        for (; cells.Count < count && plainCandies.Count > 0; plainCandies.Remove((NormalCandy)cells[^1].candy!))
            cells.Add(plainCandies[RandomRange(0, plainCandies.Count)].Cell!);
        if (cells.Count < count) Log.Warning("No space for joker candy");
        if (cells.Count == 0)
        {
            GiveBack(SpellKind.Joker);
            yield break;
        }
        using var touches = Touches.Hold(this);
        using var jokers = new HeldPieces(Matches, []);                // or they would match before the others have come
        var button = FlyingButton(SpellKind.Joker);
        if (button != null)
        {
            button.animating = [.. cells.Select(static _ => true)];
            AnimateBoosterPlacement(button, cells);
        }
        // Without a flight three jokers appear after 0.1, 0.2 and 0.3 seconds. With one, they are
        // placed in list order, so a later one that lands early waits for those before it.
        for (int i = 0; i < cells.Count; i++)
        {
            if (button == null) yield return Wait.For(SecondsBetweenJokers);
            else while (button.animating[i]) yield return null;
            PlaceJoker(cells[i]);
            if (cells[i].candy is { } joker) jokers.Add(joker);
        }
        // Both holds end here, before CheckBurn, so that the new jokers can take part in it. The
        // using declarations cover an early end of the routine and dispose a second time on the
        // normal way out.
        jokers.Dispose();
        touches.Dispose();
        CheckBurn();
        OnBoosterUsed(SpellKind.Joker);
    }

    static void Replace(CandyObject victim, Action<Cell> place)
    {
        // Kept before the kill, because the new piece needs the square after the victim is gone.
        var cell = victim.Cell!;
        victim.Kill(killNeighbours: true, null, killJelly: true);
        place(cell);
    }
}
