using System.Numerics;

namespace Mirelglow;

// Where a piece may go when nothing holds it: straight down first, past an obstacle only when nothing else can fall there.
public abstract partial class CandyObject
{
    static readonly GravityDirection[] gravities =
        [GravityDirection.Down, GravityDirection.Right, GravityDirection.Up, GravityDirection.Left];

    GravityDirection OwnGravity => Cell!.cellConfig.gravity;

    public bool CanFallDown()
    {
        if (Cell?.Down is not { candy: null } down) return false;
        var there = down.cellConfig.gravity;
        // Two squares that fall into each other would trade the piece for ever.
        return !(OwnGravity.IsOpposite(there) && OwnGravity.HasPriorityOver(there))
            && CanMove() && down.CanMove() && !down.FallBusyByTeleport(Cell) && !Cell.teleportPassedPieces.Contains(this);
    }

    /// <summary>For a piece that can fall down.</summary>
    public void CheckFallDown() =>
        FallTo(Cell!.Down!, Cell.TeleportEnabled() ? MovementKind.None : MovementKind.DropWithBounce);

    void FallTo(Cell free, MovementKind movementKind)
    {
        EnterNext(free);
        NormalizePosition(null, movementKind);
    }

    void EnterNext(Cell free)
    {
        if (Cell!.LeadsBack) Cell.teleportPassedPieces.Add(this);
        ClearCell();
        SetCellRaw(free);
    }

    /// <summary>A swap, a shuffle or a tornado has carried the piece, perhaps back: it may go the same way again.</summary>
    public void ForgetWay()
    {
        foreach (var cell in Logic.cells) cell.teleportPassedPieces.Remove(this);
    }

    public bool CanFallDiagonal()
    {
        if (killed || Cell == null) return false;
        OwnGravity.GetDiagonalFallOffset(out int dx1, out int dy1, out int dx2, out int dy2);
        return CanFallDiagonal(dx1, dy1) || CanFallDiagonal(dx2, dy2);
    }

    public bool CanFallDiagonal(int dx, int dy)
    {
        if (killed || Cell == null || Cell.GetNeighbourCell(dx, dy) is not { candy: null } free) return false;
        if (!free.cellConfig.isAvalable || free.IsGenerator || !free.CanMove() || !CanMove() || free.FallBusyByTeleport(Cell)) return false;
        if (free.cellConfig.gravity.FitsDiagonalFall(-dx, -dy) && !OwnGravity.HasPriorityOver(free.cellConfig.gravity)) return false;
        return !Cell.teleportPassedPieces.Contains(this) && !SomethingFallsInto(free) && !(Cell.IsVisible && CanBurn());
    }

    bool SomethingFallsInto(Cell free)
    {
        int most = The.level!.MaxSize;
        foreach (var gravity in gravities)
        {
            gravity.GetOffset(out int x, out int y);
            for (int back = 1; back < most; back++)
            {
                if (Logic.GetCell(free.column - x * back, free.row - y * back) is not { } above
                    || above.cellConfig.gravity != gravity || !above.CanMove())
                    break;
                if (above.candy is { } candy && candy.CanFallDown()) return true;
            }
        }
        return false;
    }

    /// <summary>Pieces that leave a square one after another take turns between its two sides.</summary>
    public bool CheckFallDiagonal()
    {
        OwnGravity.GetDiagonalFallOffset(out int dx1, out int dy1, out int dx2, out int dy2);
        return ++Cell!.fallCounter % 2 == 0
            ? CheckFallDiagonal(dx1, dy1) || CheckFallDiagonal(dx2, dy2)
            : CheckFallDiagonal(dx2, dy2) || CheckFallDiagonal(dx1, dy1);
    }

    public bool CheckFallDiagonal(int dx, int dy)
    {
        if (!CanFallDiagonal(dx, dy) || GetNeighbour(0, dy) is { } moving && !moving.IsUnlockedAndReadyInProgress()) return false;
        FallTo(Logic.GetCell(Cell!.column + dx, Cell.row + dy)!, MovementKind.Drop);
        return true;
    }

    /// <summary>Now, or as soon as the piece below has gone.</summary>
    public bool CanPossiblyFallDown() => CanFallDown() || Cell?.Down?.candy is { willBeKilled: true };

    /// <summary>In the air, with free squares below it and below all that falls before it.</summary>
    public bool IsFallingPast()
    {
        var candy = this;
        for (int i = The.level!.MaxSize; i > 0 && candy is { dropping: true }; i--, candy = candy.Cell!.Down?.candy)
            if (candy.CanFallDown()) return true;
        return false;
    }

    /// <summary>There is nothing below, or something that moves in another way.</summary>
    public bool MaybeWillFallDown()
    {
        if (!CanMove() || Cell!.Down is not { } down || !down.CanMove()) return false;
        return down.candy is not { } below || Vector2.Distance(below.PlaneMotion, PlaneMotion) > SameMotion;
    }

    Vector2 PlaneMotion => new Vector2(lastDirection.X, lastDirection.Y) * velocity;
}
