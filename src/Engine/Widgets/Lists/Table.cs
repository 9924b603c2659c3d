/*
 * Lays children out row by row in two passes. The first measures each child and widens its column
 * and row to the largest found; the second places children from those sums, so nothing can be
 * placed before all are measured.
 */
using System.Numerics;

namespace Glow;

/// <summary>Children of different sizes in columns that are as wide as their widest.</summary>
public sealed class Table : Arranger
{
    /// <summary>0 puts everything into one line.</summary>
    public int Columns;

    /// <summary>Round each child.</summary>
    public Vector2 Padding;

    /// <summary>Lines go upward.</summary>
    public bool Up;

    readonly List<Rect> bounds = [];
    readonly List<float> widths = [], heights = [];

    protected override void Arrange(List<SceneObject> items)
    {
        bounds.Clear();
        widths.Clear();
        heights.Clear();
        int columns = Columns > 0 ? Columns : Math.Max(items.Count, 1);
        for (int i = 0; i < items.Count; i++)
        {
            var rect = UiBounds.Of(items[i]);
            bounds.Add(rect);
            int column = i % columns, row = i / columns;
            // Children come in order, so a new column or row is at most one past the end and one
            // Add is enough.
            if (widths.Count <= column) widths.Add(0);
            if (heights.Count <= row) heights.Add(0);
            widths[column] = Math.Max(widths[column], rect.Width + 2 * Padding.X);
            heights[row] = Math.Max(heights[row], rect.Height + 2 * Padding.Y);
        }
        float wide = 0, high = 0;
        foreach (float width in widths) wide += width;
        foreach (float height in heights) high += height;
        var pivot = Pivot.Offset();
        // The edge where the next line starts: its lower one if Up, else its upper. With heights
        // 30 and 50 and pivot.Y 1, y starts at -80 or 0.
        float top = (1 - pivot.Y) * high, y = Up ? top - high : top;
        for (int row = 0, i = 0; row < heights.Count; row++)
        {
            float x = -pivot.X * wide, lineTop = Up ? y + heights[row] : y;
            for (int column = 0; column < widths.Count && i < items.Count; column++, i++)
            {
                // Subtracting the bounds cancels an off-corner origin: with rect.X -20, the child
                // moves 20 right.
                var rect = bounds[i];
                // Left in its column, in the middle of its line.
                Put(items[i], new(x + Padding.X - rect.X, lineTop - heights[row] / 2 - rect.Center.Y));
                x += widths[column];
            }
            y += Up ? heights[row] : -heights[row];
        }
    }
}
