namespace Mirelglow;

// Measuring runs of one colour.
public abstract partial class BaseColorCandy
{
    /// <summary>In place of a length: a piece of the run still moves. It spoils every sum.</summary>
    const int StillMoving = -10;

    /// <summary>How many pieces of the colour follow this one in a direction.</summary>
    public int GetMaxLineSegment(ColorKind checkColor, int dx, int dy, bool checkReady)
    {
        bool willGrow = false;
        int count = CountRun(checkColor, dx, dy, checkReady, ref willGrow);
        return willGrow ? StillMoving : count;
    }

    /// <summary>Only those that rest, with <paramref name="checkReady"/>.</summary>
    /// <param name="willGrow">Set when the next of the colour still moves, or is held.</param>
    int CountRun(ColorKind checkColor, int dx, int dy, bool checkReady, ref bool willGrow)
    {
        if (Cell == null) return 0;
        var before = Cell;
        for (int count = 0; ; count++)
        {
            if (Logic.GetCell(before.column + dx, before.row + dy) is not { candy: BaseColorCandy next } cell
                || !next.FitColor(checkColor) || !cell.IsVisible)
                return count;
            if (checkReady && (!next.Ready || next.IsLocked()))
            {
                // One that already burns with others joins nothing any more.
                willGrow |= !next.ignoreCellOnKilled && !next.IsFallingPast();
                return count;
            }
            if (dx > 0 ? before.wall : dx < 0 && cell.wall) return count;
            if (dy > 0 ? before.wallHorizontal : dy < 0 && cell.wallHorizontal) return count;
            before = cell;
        }
    }

    public int GetMaxLine(ColorKind checkColor, bool checkReady) => Math.Max(
        GetMaxLineSegment(checkColor, 1, 0, checkReady) + GetMaxLineSegment(checkColor, -1, 0, checkReady),
        GetMaxLineSegment(checkColor, 0, 1, checkReady) + GetMaxLineSegment(checkColor, 0, -1, checkReady));

    /// <summary>Nearest first. Walls and hidden squares don't end it: hints only weigh what might go.</summary>
    public List<CandyObject> GetMaxLineSegmentPieces(ColorKind checkColor, int dx, int dy, bool checkReady)
    {
        var pieces = new List<CandyObject>();
        for (int i = 1; GetNeighbour(dx * i, dy * i) is BaseColorCandy next && next.FitColor(checkColor); i++)
        {
            if (checkReady && !next.Ready) return [];
            pieces.Add(next);
        }
        return pieces;
    }

    public List<CandyObject> GetMaxLinePieces(ColorKind checkColor, bool checkReady)
    {
        List<CandyObject> row =
            [.. GetMaxLineSegmentPieces(checkColor, 1, 0, checkReady), .. GetMaxLineSegmentPieces(checkColor, -1, 0, checkReady)];
        List<CandyObject> column =
            [.. GetMaxLineSegmentPieces(checkColor, 0, 1, checkReady), .. GetMaxLineSegmentPieces(checkColor, 0, -1, checkReady)];
        return row.Count > column.Count ? row : column;
    }

    public bool CanBurnWithColor(ColorKind color, bool checkReady) => GetMaxLine(color, checkReady) >= 2;

    /// <summary>Ranks the shape of the runs that cross in this piece. The best of a match resolves it.</summary>
    public int GetBurnEstimation(ColorKind color)
    {
        if (!FitColor(color)) return 0;
        int row = GetMaxLineSegment(color, -1, 0, checkReady: true) + GetMaxLineSegment(color, 1, 0, checkReady: true) + 1;
        int column = GetMaxLineSegment(color, 0, -1, checkReady: true) + GetMaxLineSegment(color, 0, 1, checkReady: true) + 1;
        if (row >= 5 || column >= 5) return 5;
        if (row >= 3 && column >= 3) return 4;
        if (row >= 4 || column >= 4) return 3;
        return row == 3 || column == 3 ? 1 : 0;
    }
}
