using System.Reflection;

namespace Glow;

public sealed partial class SceneObject
{
    /// <summary>The first component of this type, base types and interfaces included, or null.</summary>
    public T? Get<T>() where T : class
    {
        CheckAlive();
        if (components == null) return null;
        foreach (var component in components)
            if (component is T found) return found;
        return null;
    }

    /// <summary>Passes over one that is about to be destroyed.</summary>
    public T GetOrAdd<T>() where T : Component, new()
    {
        foreach (var component in Components)
            if (component is T { IsCondemned: false } found) return found;
        return Add<T>();
    }

    public List<T> GetAll<T>() where T : class
    {
        var found = new List<T>();
        AddFound(found, false);
        return found;
    }

    /// <summary>Searches this object and all below it: parents before children, siblings in order.</summary>
    /// <param name="exactly">Leaves out derived classes.</param>
    public T? InChildren<T>(bool inactiveToo = false, bool exactly = false) where T : class
    {
        CheckAlive();
        if (!inactiveToo && !ActiveInTree) return null;
        foreach (var component in Components)
            if (component is T found && (!exactly || component.GetType() == typeof(T))) return found;
        foreach (var child in Children)
            if (child.InChildren<T>(inactiveToo, exactly) is { } found) return found;
        return null;
    }

    public List<T> AllInChildren<T>(bool inactiveToo = false, bool exactly = false) where T : class
    {
        var found = new List<T>();
        AllInChildren(found, inactiveToo, exactly);
        return found;
    }

    /// <summary>The same without garbage: clears the list and fills it.</summary>
    public void AllInChildren<T>(List<T> found, bool inactiveToo = false, bool exactly = false) where T : class
    {
        CheckAlive();
        found.Clear();
        Collect(found, inactiveToo, exactly);
    }

    void Collect<T>(List<T> found, bool inactiveToo, bool exactly) where T : class
    {
        if (!inactiveToo && !ActiveInTree) return;
        AddFound(found, exactly);
        foreach (var child in Children) child.Collect(found, inactiveToo, exactly);
    }

    /// <summary>Searches this object, then its parents upward.</summary>
    public T? InParents<T>(bool inactiveToo = false) where T : class
    {
        CheckAlive();
        for (var node = this; node is not null; node = node.parent)
            if ((inactiveToo || node.ActiveInTree) && node.Get<T>() is { } found) return found;
        return null;
    }

    public List<T> AllInParents<T>(bool inactiveToo = false) where T : class
    {
        CheckAlive();
        var found = new List<T>();
        for (var node = this; node is not null; node = node.parent)
            if (inactiveToo || node.ActiveInTree) node.AddFound(found, false);
        return found;
    }

    void AddFound<T>(List<T> found, bool exactly) where T : class
    {
        foreach (var component in Components)
            if (component is T match && (!exactly || component.GetType() == typeof(T))) found.Add(match);
    }

    /// <summary>A direct child, or a path below this object such as "Frame/Title"; inactive ones too.</summary>
    public SceneObject? Child(string path)
    {
        CheckAlive();
        // A whole name may itself contain a slash.
        if (DirectChild(path) is { } child) return child;
        int slash = path.IndexOf('/');
        return slash < 0 ? null : DirectChild(path.AsSpan(0, slash))?.Child(path[(slash + 1)..]);
    }

    SceneObject? DirectChild(ReadOnlySpan<char> name)
    {
        foreach (var child in Children)
            if (name.SequenceEqual(child.Name)) return child;
        return null;
    }

    /// <summary>The first active object of that name, here or below.</summary>
    internal SceneObject? FindActive(string name)
    {
        if (!ActiveInTree) return null;
        if (Name == name) return this;
        foreach (var child in Children)
            if (child.FindActive(name) is { } found) return found;
        return null;
    }

    /// <summary>Calls the public method of that name on each component that has it.</summary>
    public void CallByName(string method, object? argument = null)
    {
        CheckAlive();
        foreach (var component in Components.ToArray())
        {
            if (component.IsDestroyed || NamedCall.Find(component.GetType(), method, argument) is not { } call) continue;
            try
            {
                call.Invoke(component, BindingFlags.DoNotWrapExceptions, null, call.GetParameters().Length == 0 ? null : [argument], null);
            }
            catch (Exception error) { Log.Exception(error, component); }
        }
    }
}
