using System.Collections;
using System.Numerics;

namespace Mirelglow;

// A high level shows nine rows, and moves on to those that the goals want.
public partial class GameLogic
{
    // What the view follows stands this far below its top.
    const int RowsAbove = 3;

    [NotStored] public ScrollState scrollState;
    /// <summary>The rows in view, both included.</summary>
    [NotStored] public int minVisibleRow, maxVisibleRow;
    /// <summary>In the middle of the view.</summary>
    [NotStored] public int followRow;
    [NotStored] public int initialScrollShift, outroScrollOffset;
    [NotStored] public Vector3 originalPiecesHolderPosition;

    public static bool IsScrollMechanics => The.level is { numberOfRows: > MaxVerticalVisibleRows };
    public static int GetMaxPossibleTopRow() => The.level!.numberOfRows - MaxVerticalVisibleRows;

    /// <summary>Row by row from the top of the view, each from the left. Follows a view that moves meanwhile.</summary>
    public VisibleCells visibleCells => new(this, byColumns: false);
    /// <summary>Column by column.</summary>
    public VisibleCells visibleCellsColsFirst => new(this, byColumns: true);

    /// <summary>Finds the rows that should be in view. It never goes back up.</summary>
    public void CalculateBounds()
    {
        int before = minVisibleRow;
        minVisibleRow = Math.Max(minVisibleRow, GetTopVisibleRow());
        maxVisibleRow = Math.Min(Rows - 1, minVisibleRow + MaxVerticalVisibleRows - 1);
        followRow = (minVisibleRow + maxVisibleRow) / 2;
        if (scrollState == ScrollState.WaterDemo && GetReachedGateByWater(input: true) != null) scrollState = ScrollState.Default;
        if (waterFlow != null) FollowWater(waterFlow.maxYfilled);
        if (BottomBorder != null) BottomBorder.Active = maxVisibleRow + 1 < Rows;
        if (TopBorder != null) TopBorder.Active = minVisibleRow > 0 && scrollState != ScrollState.WaterOutro;
        if (minVisibleRow != before) ScheduleCheckPossibleMoves();
    }

    void FollowWater(int floodedRow)
    {
        if (scrollState == ScrollState.WaterDemo && floodedRow < followRow)
            followRow = Math.Max(followRow - initialScrollShift, floodedRow);
        else if (scrollState == ScrollState.WaterOutro)
        {
            int lowest = waterAddYafter + Rows - outroScrollOffset;
            followRow = floodedRow > lowest ? lowest : Math.Max(followRow, floodedRow);
        }
    }

    public int GetTopVisibleRow()
    {
        int top = int.MaxValue;
        foreach (var kind in follows) top = Math.Min(top, GetTopVisibleRowForFollow(kind));
        return Math.Clamp(top, 0, Math.Max(0, GetMaxPossibleTopRow()));
    }

    /// <summary>The top row that shows the first of this kind; the largest number when there is none.</summary>
    public int GetTopVisibleRowForFollow(ItemKind kind)
    {
        if (kind == ItemKind.LastRow_OnlyFollow) return GetMaxPossibleTopRow();
        if (kind == ItemKind.Water_OnlyFollow) return (waterFlow.Alive()?.maxYfilled ?? 0) - 4;
        for (int row = minVisibleRow; row < Rows; row++)
            for (int column = 0; column < Columns; column++)
            {
                var cell = cells[row, column];
                if (kind == ItemKind.NonEmpty_OnlyFollow)
                {
                    if (cell.candy?.CanMove() == true) return row;
                }
                else if (IsFollowed(cell, kind)) return row - RowsAbove;
            }
        return int.MaxValue;
    }

    bool IsFollowed(Cell cell, ItemKind kind) => cell.candy?.GetKind() == kind || kind switch
    {
        ItemKind.Jelly => cell.content?.GetCellKind() is CellKind.Jelly1 or CellKind.Jelly2 or CellKind.Jelly3 or CellKind.Jelly4,
        ItemKind.MovingJelly => cell.HasMovingJelly,
        ItemKind.AnyChangeling => cell.candy is { } candy && IsChangeling(candy),
        ItemKind.Special_OnlyFollow =>
            cell.candy is { } candy && (IsSpecialKind(candy.GetKind()) || cell.HasMovingJelly) || cell.content != null,
        _ => false,
    };

    /// <summary>Where the view begins: near the bottom of a high level, above the board where water comes from.</summary>
    public void PrepareScroll()
    {
        if (PiecesHolder is not { } holder) return;
        var start = new Vector3(-followColumn, followRow, 0);
        holder.LocalPosition = start;
        PlaceBorder(BottomBorder, Cell.GetTargetPosition(0, maxVisibleRow).Y - 0.5f);
        PlaceBorder(TopBorder, Cell.GetTargetPosition(0, minVisibleRow).Y + 0.5f);
        if (IsScrollMechanics)
        {
            scrollState = ScrollState.InitialOverview;
            holder.LocalPosition = new(0, GetMaxPossibleTopRow() + 6, 0);
        }
        else
        {
            if (BottomBorder != null) BottomBorder.Active = false;
            if (TopBorder != null) TopBorder.Active = false;
            scrollState = inputGate != null ? ScrollState.WaterDemo : ScrollState.Default;
            holder.LocalPosition = inputGate != null ? start with { Y = followRow - initialScrollShift } : start;
        }
        if (!dev) return;
        scrollState = ScrollState.Default;
        holder.LocalPosition = start;
    }

    // The borders frame the view, so they don't move with the pieces.
    void PlaceBorder(SceneObject? border, float y)
    {
        if (border == null) return;
        border.SetParent(PiecesHolder, keepWorld: false);
        border.LocalPosition = new(0, y, 0);
        border.SetParent(Board);
    }

    /// <summary>Where the view should be, and where it is, in squares.</summary>
    public void GetScrollStatus(out Vector2 need, out Vector2 current)
    {
        need = new(-followColumn - addShiftColumns, followRow + addShiftRows);
        var way = PiecesHolder!.LocalPosition - originalPiecesHolderPosition;
        current = new(way.X, way.Y / Cell.height);
    }

    // Most frames have nothing to move; a routine for each would be garbage.
    void BeginShift()
    {
        if (scrollState == ScrollState.None || PiecesHolder == null) return;
        int lastRow = maxVisibleRow;
        if (IsShiftNeeded()) StartRoutine(ShiftRoutine(lastRow));
    }

    bool IsShiftNeeded()
    {
        CalculateBounds();
        GetScrollStatus(out var need, out var current);
        return Vector2.Distance(need, current) > 0.0001f;
    }

    /// <summary>Slides the view to where it should be, with the board held.</summary>
    public IEnumerator ShiftLevel() => ShiftRoutine(maxVisibleRow);

    IEnumerator ShiftRoutine(int lastRow)
    {
        if (scrollState == ScrollState.None || PiecesHolder == null || !IsShiftNeeded()) yield break;
        using var whole = Whole.Hold(this);
        do
        {
            GetScrollStatus(out var need, out _);
            var goal = originalPiecesHolderPosition + new Vector3(need.X, need.Y * Cell.height, 0);
            var way = goal - PiecesHolder.LocalPosition;
            float step = (float)Clock.ScaledDelta * LevelShiftSpeed;
            PiecesHolder.LocalPosition = way.Length() <= step ? goal : PiecesHolder.LocalPosition + Vector3.Normalize(way) * step;
            yield return null;
        }
        while (IsShiftNeeded());

        if (!The.level!.disableDynamicBorderGenerators) SetupCellGenerators();
        for (int row = lastRow + 1; row <= maxVisibleRow; row++) OnRowBecomesVisible(row);
        whole.Dispose();
        scrollState = scrollState switch
        {
            ScrollState.InitialOverview => inputGate != null ? ScrollState.WaterDemo : ScrollState.Default,
            ScrollState.WaterDemo => ScrollState.Default,
            _ => scrollState,
        };
    }

    public void OnRowBecomesVisible(int row)
    {
        for (int column = 0; column < Columns; column++) cells[row, column].candy?.CheckBurn(forced: false);
    }
}
