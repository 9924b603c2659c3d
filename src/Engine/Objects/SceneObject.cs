namespace Glow;

/// <summary>A node of a scene or of a template: a name, a place, children and components.</summary>
public sealed partial class SceneObject : Entity
{
    SceneObject? parent;
    List<SceneObject>? children;
    List<Component>? components;
    bool active = true;
    int layer;

    /// <summary>A new root of the active scene.</summary>
    public SceneObject(string name = "") : this(name, null) { }

    public SceneObject(string name, SceneObject? parent)
    {
        Name = name;
        if (parent == null)
        {
            ActiveInTree = true;
            Host.Current.World.AddRoot(this);
        }
        else
        {
            parent.CheckAlive();
            Join(parent);
            if (parent.World is { } world) world.Enter(this);
        }
    }

    /// <summary>An object that is nowhere yet: the body of a copy.</summary>
    internal SceneObject(SceneObject original)
    {
        Name = original.Name;
        Tag = original.Tag;
        layer = original.layer;
        active = original.active;
        TakePlacement(original);
    }

    /// <summary>The world of the scene that it is in; null for templates and while a scene is being built.</summary>
    internal World? World { get; set; }

    internal bool IsKept, IsLeaving;

    /// <summary>A component wants to know when cameras see the object: few do, and finding out takes time.</summary>
    internal bool HearsOfSight;

    public override string Name { get; set; } = "";
    public string Tag { get; set; } = "";

    /// <summary>0 to 31; cameras choose which layers they draw.</summary>
    public int Layer
    {
        get => layer;
        set => layer = value is >= 0 and <= 31
            ? value
            : throw new ArgumentOutOfRangeException(nameof(value), value, $"{Name}: layers go from 0 to 31.");
    }

    public SceneObject? Parent
    {
        get
        {
            CheckAlive();
            return parent;
        }
    }

    public Items<SceneObject> Children
    {
        get
        {
            CheckAlive();
            return new(children);
        }
    }

    public Items<Component> Components
    {
        get
        {
            CheckAlive();
            return new(components);
        }
    }

    internal List<SceneObject>? ChildList => children;
    internal List<Component>? ComponentList => components;

    List<SceneObject>? Siblings => parent != null ? parent.children : World?.RootList;

    /// <summary>Past the end means last.</summary>
    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            CheckAlive();
            if (Siblings is not { } siblings) return;
            int from = siblings.IndexOf(this);
            int to = Math.Clamp(value, 0, siblings.Count - 1);
            if (from == to) return;
            siblings.RemoveAt(from);
            siblings.Insert(to, this);
            if (World is not { } world) return;
            world.TreeVersion++;
            if (parent != null) Hooks.CallAll(parent, Hook.ChildrenChanged);
        }
    }

    /// <summary>The object's own switch.</summary>
    public bool Active
    {
        get => active;
        set
        {
            CheckAlive();
            if (active == value) return;
            active = value;
            FollowActivity();
        }
    }

    /// <summary>True when the object and all its parents are switched on.</summary>
    public bool ActiveInTree { get; private set; }

    /// <summary>True for an object of the template store, which is in no scene.</summary>
    public bool IsTemplate => World == null && !IsDestroyed;

    /// <summary>With <paramref name="keepWorld"/> the world placement stays, otherwise the local values do.</summary>
    public void SetParent(SceneObject? newParent, bool keepWorld = true)
    {
        CheckAlive();
        if (newParent is { IsDestroyed: true }) newParent = null;
        if (newParent == parent) return;
        if (newParent != null)
        {
            if (newParent.IsBelow(this))
                throw new InvalidOperationException($"{Name} cannot go below {newParent.Name}, which is a part of it.");
            if (newParent.World != World)
                throw new InvalidOperationException(
                    $"{Name} and {newParent.Name}: a template's parts and a scene's objects cannot mix. Spawn a copy.");
        }
        var place = keepWorld ? (Position, Rotation, WorldScale) : default;
        var before = parent;
        Siblings?.Remove(this);
        parent = newParent;
        if (newParent != null) (newParent.children ??= []).Add(this);
        else if (World != null) World.RootList.Add(this);
        else Host.Current.World.AddRoot(this);
        MarkMoved();
        if (keepWorld) (Position, Rotation, WorldScale) = place;
        FollowActivity();
        if (World is not { } world) return;
        world.TreeVersion++;
        if (before != null) Hooks.CallAll(before, Hook.ChildrenChanged);
        if (newParent != null) Hooks.CallAll(newParent, Hook.ChildrenChanged);
    }

    public void MoveToRoot() => SetParent(null);

    public bool IsBelow(SceneObject ancestor)
    {
        for (var node = this; node is not null; node = node.parent)
            if (ReferenceEquals(node, ancestor)) return true;
        return false;
    }

    public T Add<T>() where T : Component, new() => (T)Add(typeof(T));

    /// <param name="info">The record for a constructor that takes one.</param>
    public Component Add(Type type, object? info = null) => Add(ComponentKind.Of(type).Make(info));

    /// <summary>Adds a component made with its info record.</summary>
    public T Add<T>(T component) where T : Component
    {
        CheckAlive();
        foreach (var need in component.ComponentKind.Needs)
            if (!HasKind(need)) Add(need);
        Attach(component);
        World?.Enter(component);
        return component;
    }

    bool HasKind(Type type)
    {
        foreach (var component in Components)
            if (type.IsInstanceOfType(component) && !component.IsCondemned) return true;
        return false;
    }

    /// <summary>Puts the component on the object without telling anybody.</summary>
    internal void Attach(Component component)
    {
        component.Owner = this;
        (components ??= []).Add(component);
        HearsOfSight |= component.ComponentKind.Has(Hook.Seen) || component.ComponentKind.Has(Hook.Unseen);
    }

    /// <summary>Puts the object below a parent without telling anybody.</summary>
    internal void Join(SceneObject newParent)
    {
        parent = newParent;
        (newParent.children ??= []).Add(this);
        SetActiveInTree(active && newParent.ActiveInTree, null);
        MarkMoved();
    }

    internal void Detach(Component component) => components!.Remove(component);

    /// <summary>The end of an object that has left its scene.</summary>
    internal void End()
    {
        Siblings?.Remove(this);
        EndTree();
    }

    void EndTree()
    {
        IsDestroyed = true;
        isStale = true;
        parent = null;
        if (children != null)
            foreach (var child in children) child.EndTree();
        if (components != null)
            foreach (var component in components) component.IsDestroyed = true;
        children = null;
        components = null;
    }

    void FollowActivity()
    {
        if (World is { } world)
        {
            bool now = active && (parent is null || parent.ActiveInTree);
            if (now == ActiveInTree) return;
            var changed = world.Borrow();
            SetActiveInTree(now, changed);
            world.TreeVersion++;
            if (now) world.Wake(changed);
            else world.Rest(changed);
            world.GiveBack(changed);
        }
        else
        {
            SetActiveInTree(active && (parent is null || parent.ActiveInTree), null);
        }
    }

    /// <summary>Collects the components of all objects whose state changed, parents first.</summary>
    internal void SetActiveInTree(bool value, List<Component>? changed)
    {
        if (ActiveInTree == value) return;
        ActiveInTree = value;
        if (components != null) changed?.AddRange(components);
        if (children == null) return;
        foreach (var child in children) child.SetActiveInTree(value && child.active, changed);
    }

    void CheckAlive()
    {
        if (IsDestroyed) ThrowDestroyed();
    }
}
