using System.Numerics;

namespace Glow;

/// <summary>Questions about all enabled colliders on active objects.</summary>
public static class Colliders
{
    /// <summary>Those under a world point, farthest first, then in order of creation: the last one is the nearest.</summary>
    public static List<SceneCollider> At(Vector3 worldPoint)
    {
        var found = new List<SceneCollider>();
        foreach (var collider in Host.Current.World.Active<SceneCollider>())
            if (collider.Contains(worldPoint)) found.Add(collider);
        found.Sort(static (a, b) =>
        {
            int byDistance = b.Owner.Position.Z.CompareTo(a.Owner.Position.Z);
            return byDistance != 0 ? byDistance : a.Age.CompareTo(b.Age);
        });
        return found;
    }

    /// <summary>Those that a ray meets, nearest first.</summary>
    public static List<SceneCollider> Along(Ray ray)
    {
        var found = new List<(float Distance, SceneCollider Collider)>();
        foreach (var collider in Host.Current.World.Active<SceneCollider>())
            if (collider.Meets(ray, out float distance)) found.Add((distance, collider));
        found.Sort(static (a, b) => a.Distance != b.Distance ? a.Distance.CompareTo(b.Distance) : b.Collider.Age.CompareTo(a.Collider.Age));
        return found.ConvertAll(static hit => hit.Collider);
    }

    /// <summary>The scene collider that a press at this point of the window reaches: of the topmost camera, the nearest one.</summary>
    internal static SceneCollider? Topmost(Vector2 screenPoint)
    {
        var cameras = Camera.All;
        for (int i = cameras.Count - 1; i >= 0; i--)
        {
            var camera = cameras[i];
            if (camera.Target != null) continue;
            var ray = camera.ScreenRay(screenPoint);
            SceneCollider? best = null;
            float bestDistance = 0;
            foreach (var collider in Host.Current.World.Active<SceneCollider>())
            {
                if (!camera.Draws(collider.Owner.Layer) || !collider.Meets(ray, out float distance) || collider.Owner.InterfaceRoot() != null) continue;
                if (best is not null && !IsInFront(collider, distance, best, bestDistance)) continue;
                (best, bestDistance) = (collider, distance);
            }
            if (best is not null) return best;
        }
        return null;
    }

    // The nearest, then the one drawn later, then the newer one. The list runs from old to new.
    static bool IsInFront(SceneCollider collider, float distance, SceneCollider best, float bestDistance)
    {
        if (MathF.Abs(distance - bestDistance) > 0.0001f) return distance < bestDistance;
        return DrawOrder(collider) >= DrawOrder(best);
    }

    static int DrawOrder(SceneCollider collider) =>
        collider.Get<Renderer>() is { } renderer ? (int)renderer.SortingLayer * 100_000 + renderer.SortingOrder : int.MinValue;
}

/// <summary>A flat shape that takes presses for its object, in the object's own x and y.</summary>
public abstract class SceneCollider : Component
{
    public Vector2 Offset;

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
