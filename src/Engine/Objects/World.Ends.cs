namespace Glow;

public sealed partial class World
{
    internal void Destroy(Entity? entity, float seconds = 0)
    {
        if (entity == null) return;
        entity.IsCondemned = true;
        condemned.Add((entity, Host.Current.Clock.Scaled + seconds));
    }

    /// <summary>Removes what is due. What these removals condemn goes in the next frame.</summary>
    internal void RunRemovals()
    {
        if (condemned.Count == 0) return;
        (condemned, spared) = (spared, condemned);
        double now = Host.Current.Clock.Scaled + ClockState.Tolerance;
        foreach (var (target, due) in spared)
        {
            if (due > now) condemned.Add((target, due));
            else DestroyNow(target);
        }
        spared.Clear();
    }

    internal void DestroyNow(Entity? entity)
    {
        if (entity == null) return;
        if (entity is SceneObject tree) Remove(tree);
        else if (entity is Component component) Remove(component);
        else entity.IsDestroyed = true;
    }

    void Remove(Component component)
    {
        var owner = component.Owner;
        if (owner.World != null)
        {
            if (component.IsLeaving) return;
            var leaving = Borrow();
            leaving.Add(component);
            SayGoodbye(leaving);
            GiveBack(leaving);
        }
        if (!owner.IsDestroyed) owner.Detach(component);               // its own end may have taken the object along
        component.IsDestroyed = true;
    }

    void Remove(SceneObject tree)
    {
        if (tree.World == null)
        {
            tree.End();
            return;
        }
        if (tree.IsLeaving) return;
        tree.IsLeaving = true;
        var parent = tree.Parent;
        SayGoodbye(tree);
        tree.End();
        TreeVersion++;
        if (parent != null && !parent.IsLeaving) Hooks.CallAll(parent, Hook.ChildrenChanged);
    }

    void SayGoodbye(SceneObject tree)
    {
        var leaving = Borrow();
        // A second round takes what the first one's hooks have added.
        for (int round = 0; round < 2; round++)
        {
            leaving.Clear();
            CollectStaying(tree, leaving);
            if (leaving.Count == 0) break;
            SayGoodbye(leaving);
        }
        GiveBack(leaving);
    }

    static void CollectStaying(SceneObject tree, List<Component> found)
    {
        if (tree.ComponentList is { } components)
            foreach (var component in components)
                if (!component.HasEnded) found.Add(component);
        if (tree.ChildList is { } children)
            foreach (var child in children) CollectStaying(child, found);
    }

    /// <summary>First all are disabled, then their routines end, then all hear that they are destroyed.</summary>
    void SayGoodbye(List<Component> leaving)
    {
        SortByRank(leaving);
        foreach (var component in leaving) component.IsLeaving = true;
        for (int i = 0; i < leaving.Count; i++) SwitchOff(leaving[i]);
        for (int i = 0; i < leaving.Count; i++)
        {
            leaving[i].StopAllRoutines();
            leaving[i].HasStopped = true;
        }
        for (int i = 0; i < leaving.Count; i++)
        {
            var component = leaving[i];
            if (component.HasEnded) continue;
            component.HasEnded = true;
            if (component.WasCreated) Hooks.Call(component, Hook.Destroyed);
            Unregister(component);
        }
    }

    internal void KeepAcrossScenes(SceneObject target) => target.IsKept = true;

    /// <summary>Ends everything that is not marked to stay. Marked children become roots.</summary>
    internal void RemoveScene(bool keptToo = false)
    {
        if (!keptToo)
            foreach (var root in roots.ToArray())
                if (!root.IsKept) FreeKept(root);
        var leaving = Borrow();
        var old = roots.Where(root => keptToo || !root.IsKept).ToList();
        foreach (var root in old)
        {
            root.IsLeaving = true;
            CollectStaying(root, leaving);
        }
        SayGoodbye(leaving);
        GiveBack(leaving);
        foreach (var root in old)
        {
            if (root.IsDestroyed) continue;
            SayGoodbye(root);
            root.End();
        }
        foreach (var roster in rosters) roster.Forget();
        Host.Current.ForgetDestroyed();
        TreeVersion++;
    }

    static void FreeKept(SceneObject tree)
    {
        foreach (var child in tree.Children.ToArray())
        {
            if (child.IsKept) child.MoveToRoot();
            else FreeKept(child);
        }
    }
}
