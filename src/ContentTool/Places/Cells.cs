using System.Numerics;
using SkiaSharp;

namespace ContentTool.Places;

/// <summary>
/// Cuts outlines into the squares of a grid. The game then skips the squares that are out of view, a tile can repeat although
/// it lies in the middle of a page, and each corner can heal in its own time.
/// </summary>
static class Cells
{
    public const int Size = 64;

    /// <summary>The squares that touch the area.</summary>
    public static IEnumerable<SKRect> Over(SKRect area)
    {
        for (float y = MathF.Floor(area.Top / Size) * Size; y < area.Bottom; y += Size)
            for (float x = MathF.Floor(area.Left / Size) * Size; x < area.Right; x += Size)
                yield return SKRect.Create(x, y, Size, Size);
    }

    public static Vector2[] Outline(SKRect box) =>
        [new(box.Left, box.Top), new(box.Right, box.Top), new(box.Right, box.Bottom), new(box.Left, box.Bottom)];

    /// <summary>What the outline holds of the square, three corners for each triangle.</summary>
    public static Vector2[] Triangles(Vector2[] outline, SKRect cell)
    {
        var part = Clip(Clip(Clip(Clip(outline, 0, cell.Left, 1), 0, cell.Right, -1), 1, cell.Top, 1), 1, cell.Bottom, -1);
        var corners = new List<Vector2>();
        // Between two neighbouring heights of corners, the inside is made of trapezoids.
        float[] heights = [.. part.Select(corner => corner.Y).Distinct().Order()];
        foreach (var (top, bottom) in heights.Zip(heights.Skip(1)))
        {
            var sides = part.Select((from, i) => (From: from, To: part[(i + 1) % part.Length]))
                .Where(edge => Math.Min(edge.From.Y, edge.To.Y) <= top && Math.Max(edge.From.Y, edge.To.Y) >= bottom)
                .Select(edge => (Top: Crossing(edge.From, edge.To, 1, top), Bottom: Crossing(edge.From, edge.To, 1, bottom)))
                .OrderBy(side => side.Top.X + side.Bottom.X);
            foreach (var pair in sides.Chunk(2))
                if (pair is [var left, var right] && right.Top.X - left.Top.X + right.Bottom.X - left.Bottom.X > 0.01f)
                    corners.AddRange([left.Top, right.Top, right.Bottom, left.Top, right.Bottom, left.Bottom]);
        }
        return [.. corners];
    }

    public static bool Fills(Vector2[] triangles) =>
        triangles.Chunk(3).Sum(corners =>
            Math.Abs(Vector2.Cross(corners[1] - corners[0], corners[2] - corners[0])) / 2) > Size * Size - 0.5f;

    // Keeps what lies on one side of a line along the other axis.
    static Vector2[] Clip(Vector2[] outline, int axis, float limit, int side)
    {
        var kept = new List<Vector2>();
        for (int i = 0; i < outline.Length; i++)
        {
            Vector2 from = outline[i], to = outline[(i + 1) % outline.Length];
            bool isIn = (from[axis] - limit) * side >= 0;
            if (isIn) kept.Add(from);
            if (isIn != (to[axis] - limit) * side >= 0) kept.Add(Crossing(from, to, axis, limit));
        }
        return [.. kept];
    }

    static Vector2 Crossing(Vector2 from, Vector2 to, int axis, float limit) =>
        (from + (to - from) * ((limit - from[axis]) / (to[axis] - from[axis]))).WithElement(axis, limit);
}
