/*
 * Keeps a box as its two corners and derives centre, size and extents from them; growing and
 * joining compare corners, while a transform goes through centre and extents.
 */
using System.Numerics;

namespace Glow;

/// <summary>A box along the axes.</summary>
public record struct Bounds
{
    public Bounds(Vector3 center, Vector3 size) => (Min, Max) = (center - size / 2, center + size / 2);

    /// <summary>
    /// A default box is the point at the origin, not an empty box: growing it keeps the origin
    /// inside.
    /// </summary>
    public Vector3 Min { get; set; }
    public Vector3 Max { get; set; }

    public readonly Vector3 Center => (Min + Max) / 2;
    public readonly Vector3 Size => Max - Min;
    public readonly Vector3 Extents => Size / 2;

    /// <summary>
    /// The corners are not sorted: where min exceeds max on an axis, Contains is false for every
    /// point.
    /// </summary>
    public static Bounds Between(Vector3 min, Vector3 max) => new() { Min = min, Max = max };
    public static Bounds Union(in Bounds a, in Bounds b) => Between(Vector3.Min(a.Min, b.Min), Vector3.Max(a.Max, b.Max));

    /// <summary>Grows until it holds the point.</summary>
    public void Encapsulate(Vector3 point) => (Min, Max) = (Vector3.Min(Min, point), Vector3.Max(Max, point));
    public void Encapsulate(in Bounds other) => this = Union(this, other);

    public readonly bool Contains(Vector3 point) =>
        point.X >= Min.X && point.Y >= Min.Y && point.Z >= Min.Z && point.X <= Max.X && point.Y <= Max.Y && point.Z <= Max.Z;

    /// <summary>The box round this box after the transform.</summary>
    public readonly Bounds Transformed(in Matrix4x4 matrix)
    {
        Vector3 center = Vector3.Transform(Center, matrix), half = Extents;
        // Absolute values keep opposite signs from cancelling, which would make the box too small:
        // a quarter turn about z takes half (2, 1, 0) to (1, 2, 0).
        var size = 2 * new Vector3(
            MathF.Abs(matrix.M11) * half.X + MathF.Abs(matrix.M21) * half.Y + MathF.Abs(matrix.M31) * half.Z,
            MathF.Abs(matrix.M12) * half.X + MathF.Abs(matrix.M22) * half.Y + MathF.Abs(matrix.M32) * half.Z,
            MathF.Abs(matrix.M13) * half.X + MathF.Abs(matrix.M23) * half.Y + MathF.Abs(matrix.M33) * half.Z);
        return new(center, size);
    }
}
