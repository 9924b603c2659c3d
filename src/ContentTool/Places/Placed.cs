using System.Numerics;
using Glow;
using SkiaSharp;

namespace ContentTool.Places;

/// <summary>A piece that an element has set down, before it is known how it heals and which picture it gets.</summary>
sealed record Placed(string Piece, Vector2 At, Vector2 Size)
{
    public Placed(string piece, Vector2 at, float size = 1, string tint = "#FFFFFF", float alpha = 1)
        : this(piece, at, new Vector2(size)) =>
        (Tint, Alpha) = (SKColor.Parse(tint), alpha);

    /// <summary>As it is written: the palette has yet to swap it.</summary>
    public SKColor Tint { get; init; } = SKColors.White;
    public float Alpha { get; init; } = 1;

    /// <summary>Darkens red, green and blue after the palette, so that no two look alike.</summary>
    public Vector3 Light { get; init; } = Vector3.One;

    /// <summary>In degrees.</summary>
    public float Turn { get; init; }
    public Blend Blend { get; init; }

    /// <summary>What stands in its place in the ruin, when that is another piece.</summary>
    public string? RuinedPiece { get; init; }

    /// <summary>In place of what its element and its file say.</summary>
    public Movement? Movement { get; init; }

    /// <summary>The triangles to which it is cut.</summary>
    public Vector2[] Triangles { get; init; } = [];

    /// <summary>Pictures that were painted for it, in place of a piece.</summary>
    public (Picture Healed, Picture Ruined)? Painted { get; init; }

    public Matrix3x2 Pose =>
        Matrix3x2.CreateScale(Size) * Matrix3x2.CreateRotation(float.DegreesToRadians(Turn)) * Matrix3x2.CreateTranslation(At);

    public SKRect Bounds(SKRect box) => Pose.ToSkia().MapRect(box);
}

static class Geometry
{
    public static Vector2 Down(this Vector2 point, float by) => new(point.X, point.Y + by);
    public static SKMatrix ToSkia(this Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);
    public static Rect ToRect(this SKRect box) => new(box.Left, box.Top, box.Width, box.Height);

    /// <summary>Whether it is so far from all others; on the ground, distances look shorter downward.</summary>
    public static bool HasRoom(this Vector2 at, List<Vector2> others, float gap) =>
        others.TrueForAll(other => ((other - at) / new Vector2(1, .75f)).Length() >= gap);
}
