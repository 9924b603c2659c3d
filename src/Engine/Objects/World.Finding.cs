using System.Runtime.InteropServices;

namespace Glow;

public sealed partial class World
{
    readonly Dictionary<Type, Roster> activeRosters = [];

    /// <summary>
    /// The enabled components of this class on active objects, in hook order, then by age. Kept up to date cheaply, for
    /// layers that walk over all colliders or toggles. The list itself, not a copy: a walk over it calls no hook or handler.
    /// </summary>
    internal ReadOnlySpan<T> Active<T>() where T : Component
    {
        if (!activeRosters.TryGetValue(typeof(T), out var roster)) roster = MakeRoster<T>();
        return ((Roster<T>)roster).Members();
    }

    Roster<T> MakeRoster<T>() where T : Component
    {
        if (rosters.Count == 64) throw new InvalidOperationException($"Too many classes are walked every frame to add {typeof(T).Name}.");
        var roster = new Roster<T> { Bit = 1ul << rosters.Count, NeedsStart = false };
        rosters.Add(roster);
        activeRosters.Add(typeof(T), roster);
        Array.Clear(rostersOfKind);
        foreach (var kind in ComponentKind.For<T>())
            foreach (var component in MembersOf(kind))
                if (component.IsOn) roster.Join(component);
        return roster;
    }

    ReadOnlySpan<Component> MembersOf(ComponentKind kind) =>
        kind.Index < members.Length ? CollectionsMarshal.AsSpan(members[kind.Index]) : default;

    internal T? First<T>() where T : class
    {
        Component? first = null;
        foreach (var kind in ComponentKind.For<T>())
            foreach (var component in MembersOf(kind))
                if (component.Owner.ActiveInTree && (first is null || component.Age < first.Age)) first = component;
        return first as T;
    }

    internal List<T> FindAll<T>() where T : class
    {
        var found = Borrow();
        foreach (var kind in ComponentKind.For<T>())
            foreach (var component in MembersOf(kind))
                if (component.Owner.ActiveInTree) found.Add(component);
        found.Sort(static (a, b) => a.Age.CompareTo(b.Age));
        var answer = new List<T>(found.Count);
        foreach (var component in found) answer.Add((T)(object)component);
        GiveBack(found);
        return answer;
    }

    /// <summary>All of this very class, those on inactive objects too.</summary>
    internal List<T> Every<T>() where T : Component
    {
        var found = new List<T>();
        foreach (var component in MembersOf(ComponentKind.Of(typeof(T)))) found.Add((T)component);
        found.Sort(static (a, b) => a.Age.CompareTo(b.Age));
        return found;
    }

    internal SceneObject? FindActive(string name)
    {
        foreach (var root in roots)
            if (root.FindActive(name) is { } found) return found;
        return null;
    }
}
