using System.Numerics;

namespace Glow;

/// <summary>Children in cells of one size.</summary>
public sealed class Grid : Arranger
{
    public float CellWidth = 100, CellHeight = 100;

    /// <summary>Cells in a line before the next begins; 0 makes one endless line.</summary>
    public int PerLine;

    /// <summary>Lines run down instead of across.</summary>
    public bool Vertical;

    /// <summary>A last line that is not full stands in the middle.</summary>
    public bool LastInMiddle;

    protected override void Arrange(List<SceneObject> items)
    {
        if (items.Count == 0) return;
        int perLine = PerLine > 0 ? PerLine : items.Count, filled = Math.Min(perLine, items.Count),
            lines = (items.Count + perLine - 1) / perLine;
        var (columns, rows) = Vertical ? (lines, filled) : (filled, lines);
        var pivot = Pivot.Offset();
        // Cells stand round their middle, so the pivot falls on the first, the middle or the last cell.
        Vector2 start = new(-pivot.X * (columns - 1) * CellWidth, (1 - pivot.Y) * (rows - 1) * CellHeight);
        for (int i = 0; i < items.Count; i++)
        {
            float line = i / perLine, place = i % perLine;
            if (LastInMiddle && line == lines - 1) place += (lines * filled - items.Count) / 2f;
            var (column, row) = Vertical ? (line, place) : (place, line);
            Put(items[i], new(start.X + column * CellWidth, start.Y - row * CellHeight));
        }
    }
}
