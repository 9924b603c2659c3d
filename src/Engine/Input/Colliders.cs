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
                if (!camera.Draws(collider.Owner.Layer) || !collider.Meets(ray, out float distance)
                    || collider.Owner.InterfaceRoot() != null)
                    continue;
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
