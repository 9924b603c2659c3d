namespace Glow;

/// <summary>
/// The parts of one copy in the making and their originals. It answers what a copied field holds: references into the
/// copied tree point to the copy, references out of it stay.
/// </summary>
public sealed class CopyMap
{
    readonly List<SceneObject> objects = [];
    readonly List<Component> components = [];

    /// <summary>Two references to one record stay two references to one copy.</summary>
    readonly Dictionary<object, object> records = new(ReferenceEqualityComparer.Instance);

    internal SceneObject Copy(SceneObject tree, Entity wanted, out Entity twin)
    {
        try
        {
            var root = CopyTree(tree);
            foreach (var original in components)
            {
                var copy = (Component)original.Twin!;
                original.ComponentKind.Copier.Copy(original, copy, this);
                copy.AfterCopy(original);
            }
            twin = wanted.Twin!;
            return root;
        }
        finally
        {
            foreach (var original in objects) original.Twin = null;
            foreach (var original in components) original.Twin = null;
            objects.Clear();
            components.Clear();
            if (records.Count > 0) records.Clear();
        }
    }

    SceneObject CopyTree(SceneObject original)
    {
        var copy = new SceneObject(original);
        original.Twin = copy;
        objects.Add(original);
        if (original.ComponentList is { } parts)
        {
            foreach (var part in parts)
            {
                var component = part.ComponentKind.Make(part.ComponentKind.FindInfo(part));
                component.Enabled = part.Enabled;
                copy.Attach(component);
                part.Twin = component;
                components.Add(part);
            }
        }
        if (original.ChildList is { } children)
            foreach (var child in children) CopyTree(child).Join(copy);
        return copy;
    }

    internal AssetObject Copy(AssetObject original)
    {
        var copy = (AssetObject)Activator.CreateInstance(original.GetType(), nonPublic: true)!;
        copy.Name = original.Name;
        copy.HideFlags = original.HideFlags;
        try { Copier.For(original.GetType()).Copy(original, copy, this); }
        finally { records.Clear(); }
        return copy;
    }

    /// <summary>The copy of an entity inside the copied tree, else the entity itself.</summary>
    public T? Redirect<T>(T? reference) where T : Entity => (T?)(reference?.Twin ?? reference);

    /// <summary>What the copy holds where the original holds this value; null for what is not stored.</summary>
    public object? Copy(object? value)
    {
        if (value is Entity entity) return Redirect(entity);
        return value == null ? null : ValueCopier.For(value.GetType()).Copy(value, this);
    }

    internal bool TryGetRecord(object original, out object? copy) => records.TryGetValue(original, out copy);
    internal void AddRecord(object original, object copy) => records.Add(original, copy);
}

/// <summary>
/// A class that knows itself what a copy takes over, such as a list of click handlers. The copy's constructor has made its own.
/// </summary>
public interface ICopiesItself
{
    void TakeFrom(object original, CopyMap map);
}
