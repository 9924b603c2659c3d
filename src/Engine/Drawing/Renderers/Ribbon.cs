using System.Numerics;
using SkiaSharp;

namespace Glow;

/// <summary>
/// A band through points: one strip of quads that share their edges, so that a faded band shows no seams, and round ends.
/// </summary>
sealed class Ribbon
{
    const int DiscSize = 64;

    readonly Texture disc = Host.Current.State<DiscOfRun>().Picture;
    readonly List<Vector2> points = [];
    readonly List<float> scales = [], lengths = [];

    // The first band of a run comes in the middle of an explosion, and should not wait for its picture.
    public Ribbon() => SceneView.Current.Expect(disc);

    public void Clear()
    {
        points.Clear();
        scales.Clear();
    }

    /// <summary>Points on the same spot count once.</summary>
    /// <param name="scale">Multiplies the width there.</param>
    public void Add(Vector2 point, float scale = 1)
    {
        if (points.Count > 0 && Vector2.DistanceSquared(points[^1], point) <= 1e-10f) return;
        points.Add(point);
        scales.Add(scale);
    }

    /// <summary>The colours and widths run from the first point to the last.</summary>
    public void Draw(Canvas2D canvas, float startWidth, float endWidth, Color start, Color end, bool closed, Blend blend)
    {
        if (points.Count < 2) return;
        if (closed) Add(points[0], scales[0]);
        int count = points.Count;
        float length = 0;
        lengths.Clear();
        for (int i = 0; i < count; i++) lengths.Add(length += i == 0 ? 0 : Vector2.Distance(points[i - 1], points[i]));

        Span<Vector2> corners = stackalloc Vector2[4], pixels = stackalloc Vector2[4];
        Span<Color> colors = stackalloc Color[4];
        const float Middle = DiscSize / 2f;
        var side = SideAt(0, closed) * scales[0] * startWidth / 2;
        var color = start;
        if (!closed) Cap(0, -1, startWidth, start);
        for (int i = 1; i < count; i++)
        {
            float part = lengths[i] / length, width = startWidth + (endWidth - startWidth) * part;
            var nextSide = SideAt(i, closed) * scales[i] * width / 2;
            Color nextColor = Color.Lerp(start, end, part);
            (corners[0], corners[1], corners[2], corners[3]) =
                (points[i - 1] - side, points[i - 1] + side, points[i] + nextSide, points[i] - nextSide);
            (pixels[0], pixels[1], pixels[2], pixels[3]) = (new(Middle, DiscSize), new(Middle, 0), new(Middle, 0), new(Middle, DiscSize));
            (colors[0], colors[1], colors[2], colors[3]) = (color, color, nextColor, nextColor);
            canvas.Quad(disc, corners, pixels, colors, blend);
            (side, color) = (nextSide, nextColor);
        }
        if (!closed) Cap(count - 1, 1, endWidth, end);

        void Cap(int at, int way, float width, Color tone)
        {
            if (width <= 0) return;
            Vector2 across = SideAt(at, false) * scales[at] * width / 2, out_ = new Vector2(across.Y, -across.X) * way;
            var point = points[at];
            Span<Vector2> place = [point - across, point - across + out_, point + across + out_, point + across];
            Span<Vector2> half = [new(Middle, DiscSize), new(DiscSize, DiscSize), new(DiscSize, 0), new(Middle, 0)];
            canvas.Quad(disc, place, half, [tone, tone, tone, tone], blend);
        }
    }

    // At a corner the edge lies on the line between both directions, and farther out; sharp corners are cut.
    Vector2 SideAt(int index, bool closed)
    {
        int last = points.Count - 1;
        Vector2 before = Direction(index > 0 ? index - 1 : closed ? last - 1 : 0),
            after = Direction(index < last ? index : closed ? 0 : last - 1);
        var both = before + after;
        if (both.LengthSquared() < 0.01f) both = after;
        Vector2 side = Vector2.Normalize(new(-both.Y, both.X));
        return side / Math.Max(0.5f, Vector2.Dot(side, new(-after.Y, after.X)));
    }

    Vector2 Direction(int segment) => Vector2.Normalize(points[segment + 1] - points[segment]);

    sealed class DiscOfRun : IDisposable
    {
        public readonly Texture Picture =
            new(DiscSize, DiscSize, static _ => DrawDisc()) { Name = "disc", Fetch = static () => true };

        public void Dispose() => Picture.Dispose();
    }

    static SKImage DrawDisc()
    {
        using var surface = SKSurface.Create(new SKImageInfo(DiscSize, DiscSize, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
        surface.Canvas.DrawCircle(DiscSize / 2f, DiscSize / 2f, DiscSize / 2f - 1, paint);
        return surface.Snapshot();
    }
}
