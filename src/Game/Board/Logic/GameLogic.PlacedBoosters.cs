using System.Collections;
using System.Numerics;

namespace Mirelglow;

// Boosters that put something on the board, with the flight from their button where the scene has one.
public partial class GameLogic
{
    readonly List<NormalCandy> plainCandies = [];

    /// <summary>Any plain candy in view, or none.</summary>
    NormalCandy? PickPlainCandy()
    {
        plainCandies.Clear();
        foreach (var cell in visibleCells)
            if (cell.candy is NormalCandy candy) plainCandies.Add(candy);
        return plainCandies.Count == 0 ? null : plainCandies[RandomRange(0, plainCandies.Count)];
    }

    /// <summary>The booster's button, when its effect flies from it to the board.</summary>
    BoosterButton? FlyingButton(SpellKind spell) =>
        useBoosterAnimations && BoosterPanel.GetBoosterButton(spell) is { } button && button.animatedBoosterPlacer != null ? button : null;

    IEnumerator FlyRoutine(BoosterButton button, Cell cell)
    {
        BlockInput();
        button.animating = [true];
        AnimateBoosterPlacement(button, [cell]);
        while (button.animating[0])
        {
            CancelHint();
            yield return null;
        }
        UnblockInput();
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
        if (PickPlainCandy() is not { } victim)
        {
            Log.Warning("No space for Mega candy");
            if (consume) GiveBack(SpellKind.Mega);
            yield break;
        }
        if (FlyingButton(SpellKind.Mega) is { } button) yield return FlyRoutine(button, victim.Cell!);
        Replace(victim, static cell => cell.AddMegaCandy());
        if (consume) OnBoosterUsed(SpellKind.Mega);
    }

    static void Replace(CandyObject victim, Action<Cell> place)
    {
        var cell = victim.Cell!;
        victim.Kill(killNeighbours: true, null, killJelly: true);
        place(cell);
    }
}
