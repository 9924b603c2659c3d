/*
 * Bends one Skia path through the given points when constructed; hit tests and evenly spaced walks
 * then read that same path.
 */
using System.Numerics;
using SkiaSharp;

namespace ContentTool.Places;

/// <summary>A smooth line through a few points (Catmull-Rom).</summary>
sealed class Curve
{
    readonly SKPath path;

    public Curve(Vector2[] points, bool closed = false)
    {
        int count = points.Length;
        using var builder = new SKPathBuilder();
        builder.MoveTo(points[0]);
        for (int i = 0; i < (closed ? count : count - 1); i++)
            builder.CubicTo(At(i) + (At(i + 1) - At(i - 1)) / 6, At(i + 1) - (At(i + 2) - At(i)) / 6, At(i + 1));
        if (closed) builder.Close();
        path = builder.Detach();

        // A closed curve wraps, so -1 is the last point; an open one repeats its end points where
        // neighbours are missing.
        Vector2 At(int i) => points[closed ? (i + count) % count : Math.Clamp(i, 0, count - 1)];
    }

    public bool Holds(Vector2 point) => path.Contains(point.X, point.Y);

    /// <summary>Points at even steps, each with the direction to the walker's right.</summary>
    public IEnumerable<(Vector2 At, Vector2 Side)> Walk(float step)
    {
        using var measure = new SKPathMeasure(path);
        // The end itself is reached only if the step divides the length: length 50 with step 20
        // gives 0, 20 and 40.
        for (float way = 0; way <= measure.Length; way += step)
            if (measure.GetPositionAndTangent(way, out var at, out var ahead)) yield return (at, new(-ahead.Y, ahead.X));
    }

    public Vector2[] Points(float step) => [.. Walk(step).Select(stop => stop.At)];
}
