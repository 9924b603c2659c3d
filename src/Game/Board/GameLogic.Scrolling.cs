using System.Collections;
using System.Numerics;

namespace Mirelglow;

public partial class GameLogic
{
    [NotStored] public ScrollState scrollState;
    /// <summary>The rows in view, both included.</summary>
    [NotStored] public int minVisibleRow, maxVisibleRow;
    [NotStored] public int followRow;
    [NotStored] public int initialScrollShift, outroScrollOffset;
    [NotStored] public Vector3 originalPiecesHolderPosition;

    public static bool IsScrollMechanics => The.level is { numberOfRows: > MaxVerticalVisibleRows };
    public static int GetMaxPossibleTopRow() => The.level!.numberOfRows - MaxVerticalVisibleRows;

    /// <summary>Row by row from the top of the view, each from the left. Follows a view that moves meanwhile.</summary>
    public VisibleCells visibleCells => new(this, byColumns: false);
    /// <summary>Column by column.</summary>
    public VisibleCells visibleCellsColsFirst => new(this, byColumns: true);

    public void CalculateBounds() => throw new NotImplementedException();
    public void PrepareScroll() => throw new NotImplementedException();
    public IEnumerator ShiftLevel() => throw new NotImplementedException();
    public void GetScrollStatus(out Vector2 need, out Vector2 current) => throw new NotImplementedException();
    public int GetTopVisibleRow() => throw new NotImplementedException();
    public int GetTopVisibleRowForFollow(ItemKind kind) => throw new NotImplementedException();
    public void OnRowBecomesVisible(int row) => throw new NotImplementedException();
}
