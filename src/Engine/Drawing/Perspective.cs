using System.Numerics;

namespace Glow;

/// <summary>How a perspective camera sees the points of one object.</summary>
readonly struct Perspective(Matrix4x4 projection, float near)
{
    /// <summary>Pixels for each unit of the object, at the distance 1.</summary>
    readonly float zoom = Vector3.Cross(new(projection.M11, projection.M21, projection.M31), Forward(projection))
        .Length() / Forward(projection).Length();

    /// <summary>How far the point lies beyond the nearest that is drawn; below 0 it is not seen.</summary>
    public float Clearance(Vector3 point) => Vector4.Transform(point, projection).W - near;

    /// <summary>Its place in the picture, and how many pixels a unit measures there.</summary>
    public (Vector2 Pixel, float Scale) Project(Vector3 point)
    {
        var place = Vector4.Transform(point, projection);
        return (place.AsVector2() / place.W, zoom / place.W);
    }

    static Vector3 Forward(in Matrix4x4 projection) => new(projection.M14, projection.M24, projection.M34);
}
