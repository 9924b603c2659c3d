namespace Glow;

/// <summary>All objects of the loaded scenes, their hooks and their ends.</summary>
public sealed partial class World
{
    readonly List<SceneObject> roots = [];
    readonly Stack<List<Component>> spareLists = new();
    readonly Roster<Component>[] hookRosters = new Roster<Component>[Hooks.RepeatedCount];
    readonly List<Roster> rosters = [];
    Roster[]?[] rostersOfKind = [];
    List<Component>?[] members = [];
    List<Component> waitingForStart = [];
    List<Component> starting = [];
    List<(Entity Target, double Due)> condemned = [];
    List<(Entity Target, double Due)> spared = [];
    long lastAge;

    /// <summary>While a scene or template is built, its roots gather here instead of entering the world.</summary>
    List<SceneObject>? building;

    internal World()
    {
        for (int i = 0; i < hookRosters.Length; i++)
        {
            hookRosters[i] = new Roster<Component> { Bit = 1ul << i, NeedsStart = true, Hook = (Hook)i };
            rosters.Add(hookRosters[i]);
        }
    }

    internal List<SceneObject> RootList => roots;
    public Items<SceneObject> Roots => new(roots);

    /// <summary>Goes up with every change of parents, children, order or activity, so that layers know when to look again.</summary>
    public int TreeVersion { get; internal set; }

    internal List<Component> Borrow() => spareLists.TryPop(out var list) ? list : [];

    internal void GiveBack(List<Component> list)
    {
        list.Clear();
        spareLists.Push(list);
    }

    /// <summary>Objects made inside the call are in no scene and get no hooks. Answers the roots.</summary>
    internal List<SceneObject> Build(Action build)
    {
        var outer = building;
        var made = building = [];
        try { build(); }
        finally { building = outer; }
        made.RemoveAll(root => root.IsDestroyed || root.Parent is not null);
        return made;
    }

    internal void AddRoot(SceneObject root)
    {
        if (building != null)
        {
            building.Add(root);
            return;
        }
        roots.Add(root);
        Enter(root);
    }

    /// <summary>Brings a tree that has its parent already into the scene, with all hooks that are due.</summary>
    internal void Enter(SceneObject tree)
    {
        TreeVersion++;
        var entering = Borrow();
        Register(tree, entering);
        if (entering.Count > 0) Welcome(entering);
        GiveBack(entering);
        if (!tree.IsDestroyed && tree.Parent is { } parent) Hooks.CallAll(parent, Hook.ChildrenChanged);
    }

    /// <summary>Brings the roots of a new scene in: each hook runs for all of them before the next begins.</summary>
    internal void Enter(List<SceneObject> newRoots)
    {
        TreeVersion++;
        var entering = Borrow();
        foreach (var root in newRoots)
        {
            roots.Add(root);
            Register(root, entering);
        }
        Welcome(entering);
        GiveBack(entering);
    }

    internal void Enter(Component component)
    {
        var entering = Borrow();
        Register(component, entering);
        Welcome(entering);
        GiveBack(entering);
    }

    void Register(SceneObject tree, List<Component> entering)
    {
        tree.World = this;
        if (tree.ComponentList is { } components)
            foreach (var component in components) Register(component, entering);
        if (tree.ChildList is { } children)
            foreach (var child in children) Register(child, entering);
    }

    void Register(Component component, List<Component> entering)
    {
        var kind = component.ComponentKind;
        component.Rank = ((long)kind.Order << 40) + ++lastAge;
        component.IsEntering = true;
        if (members.Length <= kind.Index) Array.Resize(ref members, Math.Max(kind.Index + 1, members.Length * 2));
        var same = members[kind.Index] ??= [];
        component.KindSlot = same.Count;
        same.Add(component);
        entering.Add(component);
    }

    void Unregister(Component component)
    {
        if (component.KindSlot < 0) return;
        var same = members[component.ComponentKind.Index]!;
        var last = same[^1];
        same[component.KindSlot] = last;
        last.KindSlot = component.KindSlot;
        same.RemoveAt(same.Count - 1);
        component.KindSlot = -1;
    }

    void Welcome(List<Component> entering)
    {
        SortByRank(entering);
        for (int i = 0; i < entering.Count; i++) Hooks.Call(entering[i], Hook.Attached);
        Wake(entering);
    }

    /// <summary>Their objects are now active: first all are created where they never were, then all are enabled.</summary>
    internal void Wake(List<Component> awakening)
    {
        SortByRank(awakening);
        for (int i = 0; i < awakening.Count; i++)
        {
            var component = awakening[i];
            if (component.WasCreated || component.IsDestroyed || component.IsLeaving || !component.Owner.ActiveInTree) continue;
            component.WasCreated = true;
            Hooks.Call(component, Hook.Created);
        }
        for (int i = 0; i < awakening.Count; i++)
        {
            awakening[i].IsEntering = false;
            SwitchOn(awakening[i]);
        }
    }

    /// <summary>Their objects are no longer active.</summary>
    internal void Rest(List<Component> resting)
    {
        SortByRank(resting);
        for (int i = 0; i < resting.Count; i++)
            if (!resting[i].ActiveAndEnabled) SwitchOff(resting[i]);
        for (int i = 0; i < resting.Count; i++)
            if (!resting[i].IsDestroyed && !resting[i].Owner.ActiveInTree) resting[i].StopAllRoutines();
    }

    internal void SwitchOn(Component component)
    {
        if (component.IsOn || !component.WasCreated || component.IsLeaving || !component.ActiveAndEnabled) return;
        component.IsOn = true;
        foreach (var roster in RostersOf(component.ComponentKind))
            if (component.WasStarted || !roster.NeedsStart) roster.Join(component);
        Hooks.Call(component, Hook.Enabled);
        if (component.WasStarted || component.WaitsForStart || !component.ComponentKind.HasStart) return;
        component.WaitsForStart = true;
        waitingForStart.Add(component);
    }

    internal void SwitchOff(Component component)
    {
        if (!component.IsOn) return;
        component.IsOn = false;
        foreach (var roster in RostersOf(component.ComponentKind)) roster.HasLeavers = true;
        Hooks.Call(component, Hook.Disabled);
    }

    /// <summary>Runs OnSceneStart for all that wait for it, also for what these hooks make.</summary>
    internal void RunStarts()
    {
        while (waitingForStart.Count > 0)
        {
            (starting, waitingForStart) = (waitingForStart, starting);
            SortByRank(starting);
            foreach (var component in starting)
            {
                component.WaitsForStart = false;
                if (!component.IsOn) continue;
                component.WasStarted = true;
                Hooks.Call(component, Hook.SceneStart);
                if (!component.IsOn) continue;
                foreach (var roster in RostersOf(component.ComponentKind)) roster.Join(component);
            }
            starting.Clear();
        }
    }

    internal void Run(Hook hook, bool flag = false)
    {
        if (hook == Hook.Frame)
        {
            RunFrame();
            return;
        }
        foreach (var component in hookRosters[(int)hook].Members())
            if (component.IsOn) Hooks.Call(component, hook, flag);
    }

    // Most of all calls: here they go without a look at which hook it is.
    void RunFrame()
    {
        var members = hookRosters[(int)Hook.Frame].Members();
        for (int i = 0; i < members.Length; i++)
        {
            if (!members[i].IsOn) continue;
            try { members[i].OnFrame(); }
            catch (Exception error) { Log.Exception(error, members[i]); }
        }
    }

    Roster[] RostersOf(ComponentKind kind)
    {
        if (kind.Index < rostersOfKind.Length && rostersOfKind[kind.Index] is { } known) return known;
        if (rostersOfKind.Length <= kind.Index) Array.Resize(ref rostersOfKind, Math.Max(kind.Index + 1, rostersOfKind.Length * 2));
        return rostersOfKind[kind.Index] = [.. rosters.Where(roster => roster.Takes(kind))];
    }

    static void SortByRank(List<Component> components)
    {
        for (int i = 1; i < components.Count; i++)
        {
            if (components[i - 1].Rank <= components[i].Rank) continue;
            components.Sort(static (a, b) => a.Rank.CompareTo(b.Rank));
            return;
        }
    }
}
