/*
 * Times the shuffle by a fixed second each way: the pieces spiral to the centre, the base class
 * deals them to new squares, and they fly out from there. Both routines wait for their flights, so
 * shuffleFinished is set only after the second one.
 */
using System.Collections;
using System.Numerics;

namespace Mirelglow;

/// <summary>The pieces whirl into the middle and fly out to their new squares.</summary>
public sealed class SpiralShuffleStrategy : ShuffleStrategy
{
    const float AnimationSeconds = 1;

    public override int GetShuffleLimit(ShuffleReason reason) => reason == ShuffleReason.Booster ? 1 : ShouldBestHintBeForced() ? 40 : 100;

    public override IEnumerator StartShuffleAnimationBefore(Dictionary<CandyObject, Vector3> positionsInitial)
    {
        // Columns count from 0, hence the half taken off: 9 columns give 4.5 - 0.5 = 4, the middle
        // one.
        var centre = Cell.GetTargetPosition(The.level!.numberOfColumns * 0.5f - 0.5f, (Board.minVisibleRow + Board.maxVisibleRow) * 0.5f);
        foreach (var piece in positionsInitial.Keys)
            piece.FlySpiral(AnimationSeconds, 1, 0, piece.Cell?.localPosition ?? piece.Owner.LocalPosition, centre);
        yield return Wait.For(AnimationSeconds);
    }

    public override IEnumerator StartShuffleAnimationAfter(Dictionary<CandyObject, Vector3> positionsInitial)
    {
        foreach (var cell in Board.visibleCells)
        {
            // Pieces that cover several squares, and squares that cannot move, are left where they
            // are.
            if (cell.candy is not { } piece || CandyHelper.IsMultiCellCandy(piece.GetKind()) || !cell.CanMove()) continue;
            piece.Cell = cell;
            piece.Fly2(AnimationSeconds, cell.localPosition);
        }
        yield return Wait.For(AnimationSeconds);
        shuffleFinished = true;
    }
}
