using System.Numerics;

namespace Mirelglow;

/// <summary>
/// The frame around the field. Where the view of a high level cuts it, its sides run straight into the view's edge, whatever
/// the next row looks like.
/// </summary>
public sealed class BoardFrame(GameLogic board, CornersPrefab pictures)
{
    readonly int columns = The.level!.numberOfColumns, rows = The.level.numberOfRows;
    /// <summary>All pieces, with the row below them.</summary>
    readonly List<(int Row, SceneObject? Piece)> pieces = [];
    readonly List<SceneObject?> cuts = [];
    (int First, int Last) view;

    public void Lay()
    {
        view = (0, rows - 1);
        pictures.corners.FillCorners(columns, rows, board.IsAvailableForCorners,
            (column, row, template) => pieces.Add((row, Add(column, row, template))), pictures.invert);
    }

    /// <summary>Cuts the frame at the rows in view. While the view moves, all rows are.</summary>
    public void Cut(int first, int last)
    {
        if (view == (first, last)) return;
        view = (first, last);
        foreach (var cut in cuts) Entity.Destroy(cut);
        cuts.Clear();
        foreach (var (row, piece) in pieces) piece?.Active = !IsCut(row);
        pictures.corners.FillCorners(columns, rows, (column, row) => board.IsAvailableForCorners(column, Math.Clamp(row, first, last)),
            (column, row, template) => { if (IsCut(row)) cuts.Add(Add(column, row, template)); }, pictures.invert);
    }

    bool IsCut(int row) => row > 0 && row == view.First || row < rows && row == view.Last + 1;

    // A corner point lies at the upper left of its square.
    SceneObject? Add(int column, int row, SceneObject template) =>
        board.AddChild(template, Cell.GetTargetPosition(column, row) + new Vector3(-0.5f, 0.5f, 0));
}
