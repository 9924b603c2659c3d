/*
 * Intersects endless lines, wraps angles into one turn and copies meshes, without keeping any
 * state.
 */
using System.Numerics;

namespace Mirelglow;

public static partial class Utils
{
    /// <summary>Where the line through p1 and p2 meets the one through p3 and p4.</summary>
    public static Vector2 GetLineIntersectionPoint(Vector2 p1, Vector2 p2, Vector2 p3, Vector2 p4)
    {
        // The cross product of both directions: 0 for parallel lines, and also when the two points
        // of one line coincide. For (0,0)-(2,2) and (0,2)-(2,0) it is -8, and the result is (1,1).
        float d = (p2.X - p1.X) * (p4.Y - p3.Y) - (p2.Y - p1.Y) * (p4.X - p3.X);
        if (d == 0) throw new ArgumentException("Two lines are parallel !");
        float b = p1.Y * p2.X - p1.X * p2.Y, c = p3.Y * p4.X - p3.X * p4.Y;
        return new Vector2((b * (p4.X - p3.X) - (p2.X - p1.X) * c) / d, (b * (p4.Y - p3.Y) - (p2.Y - p1.Y) * c) / d);
    }

    /// <summary>0 included, 360 not.</summary>
    public static float ClampAngle(float degrees) => degrees - MathF.Floor(degrees / 360) * 360;

    public static Mesh Clone(Mesh mesh)
    {
        var copy = new Mesh { Name = mesh.Name, Bounds = mesh.Bounds };
        // The copy fills its own lists, so adding or removing elements there leaves the source as
        // it was.
        copy.Vertices.AddRange(mesh.Vertices);
        copy.Triangles.AddRange(mesh.Triangles);
        copy.TexturePoints.AddRange(mesh.TexturePoints);
        copy.Colors.AddRange(mesh.Colors);
        copy.Normals.AddRange(mesh.Normals);
        return copy;
    }
}
