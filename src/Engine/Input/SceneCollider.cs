using System.Numerics;

namespace Glow;

/// <summary>A flat shape that takes presses for its object, in the object's own x and y.</summary>
public abstract class SceneCollider : Component
{
    public Vector2 Offset;

    /// <summary>Keeps presses from what lies behind also where the interface is faded out, as a popup does on its way in and out.</summary>
    public bool ActsUnseen;

    /// <summary>The point is in the world; its distance from the shape's plane plays no part.</summary>
    public bool Contains(Vector3 worldPoint)
    {
        var local = Owner.ToLocal(worldPoint);
        return Covers(new Vector2(local.X, local.Y) - Offset);
    }

    public bool Meets(Ray ray, out float distance)
    {
        var normal = Vector3.Transform(Vector3.UnitZ, Owner.Rotation);
        float slant = Vector3.Dot(ray.Direction, normal);
        distance = slant == 0 ? -1 : Vector3.Dot(Owner.Position - ray.Origin, normal) / slant;
        return distance >= 0 && Contains(ray.At(distance));
    }

    protected abstract bool Covers(Vector2 point);
}

public sealed class BoxCollider : SceneCollider
{
    public Vector2 Size = Vector2.One;

    protected override bool Covers(Vector2 point) => Math.Abs(point.X) <= Size.X / 2 && Math.Abs(point.Y) <= Size.Y / 2;
}

public sealed class CircleCollider : SceneCollider
{
    public float Radius = 0.5f;

    protected override bool Covers(Vector2 point) => point.LengthSquared() <= Radius * Radius;
}

public sealed class PolygonCollider : SceneCollider
{
    public Vector2[] Points = [];

    protected override bool Covers(Vector2 point)
    {
        bool inside = false;
        for (int i = 0, before = Points.Length - 1; i < Points.Length; before = i++)
        {
            var a = Points[i];
            var b = Points[before];
            if (a.Y > point.Y != b.Y > point.Y && point.X < (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y) + a.X) inside = !inside;
        }
        return inside;
    }
}
