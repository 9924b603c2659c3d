/*
 * Shows a shuffle without timing it: every piece gets a begin trigger, and after the dealing each
 * movable one is sent to its square with an end trigger as callback. Neither routine waits, so the
 * base class's wait for settled pieces covers the movement.
 */
using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>Each piece hides, and shows itself again where it now belongs.</summary>
public sealed class DefaultShuffleStrategy : ShuffleStrategy
{
    /// <summary>
    /// A booster gets one attempt, and so does a shuffle after the game has ended; a forced hint
    /// lowers 300 to 50.
    /// </summary>
    public override int GetShuffleLimit(ShuffleReason reason) =>
        reason == ShuffleReason.Booster || Board.gameEnded ? 1 : ShouldBestHintBeForced() ? 50 : 300;

    public override void AnimateBoosterButton(ShuffleReason reason)
    {
        if (reason == ShuffleReason.Booster && Board.useBoosterAnimations
            && BoosterPanel.GetBoosterButton(SpellKind.Shuffle) is { } button && button.animatedBoosterPlacer != null)
            Board.AnimateBoosterPlacement(button, null);
    }

    public override IEnumerator StartShuffleAnimationBefore(Dictionary<CandyObject, Vector3> positionsInitial)
    {
        foreach (var piece in positionsInitial.Keys) piece.TriggerAnimation("ShuffleBegin");
        yield break;
    }

    public override IEnumerator StartShuffleAnimationAfter(Dictionary<CandyObject, Vector3> positionsInitial)
    {
        foreach (var cell in Board.visibleCells)
            if (cell.candy is { } piece && !CandyHelper.IsMultiCellCandy(piece.GetKind()) && piece.CanMove())
                piece.NormalizePosition(() => piece.TriggerAnimation("ShuffleEnd"), CandyObject.MovementKind.FlyNew);
        // Set while pieces may still be flying; ArrangeRoutine also waits for AreAllReady.
        shuffleFinished = true;
        yield break;
    }
}
