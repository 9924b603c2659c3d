/*
 * Copies an entity through a CopyMap and then puts the copied tree into the scene. Position,
 * rotation and layer are set between the two steps, so the tree enters its world with them in
 * place. Asset objects have no tree: their root is null and they are returned at once.
 */
using System.Numerics;

namespace Glow;

/// <summary>Deep copies of object trees: what a copy shares, what it takes over, what it starts afresh.</summary>
static class Copying
{
    /// <summary>
    /// One map per thread, used again for the next copy; CopyMap empties itself after each.
    /// </summary>
    [ThreadStatic] static CopyMap? spare;

    public static T Spawn<T>(T original, SceneObject? parent) where T : Entity
    {
        var copy = Copy(original, out var root);
        if (root != null) Place(root, parent);
        return copy;
    }

    public static T Spawn<T>(T original, SceneObject? parent, Vector3 worldPosition, Quaternion worldRotation) where T : Entity
    {
        var copy = Copy(original, out var root);
        if (root == null) return copy;
        root.LocalPosition = parent == null ? worldPosition : parent.ToLocal(worldPosition);
        // The conjugate undoes the parent's turn: under a parent with yaw 90, a world yaw of 120
        // becomes a local yaw of 30.
        root.LocalRotation = parent == null ? worldRotation : Quaternion.Normalize(Quaternion.Conjugate(parent.Rotation) * worldRotation);
        Place(root, parent);
        return copy;
    }

    public static T AddChild<T>(SceneObject parent, T original) where T : Entity
    {
        var copy = Copy(original, out var root);
        if (root == null) return copy;
        root.LocalPosition = Vector3.Zero;
        root.LocalRotation = Quaternion.Identity;
        root.LocalScale = Vector3.One;
        SetLayer(root, parent.Layer);
        Place(root, parent);
        return copy;
    }

    static void SetLayer(SceneObject tree, int layer)
    {
        tree.Layer = layer;
        foreach (var child in tree.Children) SetLayer(child, layer);
    }

    static void Place(SceneObject root, SceneObject? parent)
    {
        // A destroyed parent counts as none, and the tree becomes a root of the current world.
        if (parent is { IsDestroyed: true }) parent = null;
        if (parent == null)
        {
            root.SetActiveInTree(root.Active, null);
            Host.Current.World.AddRoot(root);
            return;
        }
        root.Join(parent);
        parent.World?.Enter(root);
    }

    static T Copy<T>(T original, out SceneObject? root) where T : Entity
    {
        if (original == null)
            throw new ArgumentNullException(nameof(original), "Nothing to copy: the template is missing or was destroyed.");
        root = null;
        var map = spare ??= new();
        if (original is AssetObject asset) return (T)(Entity)map.Copy(asset);
        // For a component the whole tree of its owner is copied, and the caller gets that
        // component's twin. Owner throws when there is no object.
        var tree = original as SceneObject ?? (original as Component)!.Owner;
        root = map.Copy(tree, original, out var twin);
        return (T)twin;
    }
}
