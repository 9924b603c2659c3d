using System.Numerics;

namespace Glow;

static class InterfaceTree
{
    /// <summary>The panel or, without one, the widget on this very object.</summary>
    public static Region? RegionOf(this SceneObject target)
    {
        Region? found = null;
        var components = target.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is not Region { IsDestroyed: false } region) continue;
            if (region is Panel) return region;
            found ??= region;
        }
        return found;
    }

    public static UiRoot? InterfaceRoot(this SceneObject target)
    {
        for (var part = target; part != null; part = part.Parent)
        {
            var components = part.Components;
            for (int i = 0; i < components.Count; i++)
                if (components[i] is UiRoot { IsDestroyed: false } root) return root;
        }
        return null;
    }

    /// <summary>The object's place below its parent, seen from the front.</summary>
    public static Matrix3x2 FlatPlace(this SceneObject target)
    {
        Vector3 at = target.LocalPosition, scale = target.LocalScale;
        var q = target.LocalRotation;
        if (q.IsIdentity) return new(scale.X, 0, 0, scale.Y, at.X, at.Y);
        return new(
            (1 - 2 * (q.Y * q.Y + q.Z * q.Z)) * scale.X, 2 * (q.X * q.Y + q.Z * q.W) * scale.X,
            2 * (q.X * q.Y - q.Z * q.W) * scale.Y, (1 - 2 * (q.X * q.X + q.Z * q.Z)) * scale.Y,
            at.X, at.Y);
    }
}
