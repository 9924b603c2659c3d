namespace Glow;

/// <summary>One run's scenes: the list, the open one and the change that is due.</summary>
public sealed class SceneList
{
    readonly List<SceneEntry> entries = [];
    readonly List<(Action Build, Func<float>? Preload)> makers = [];
    readonly List<SceneLoad> loads = [];

    public IReadOnlyList<SceneEntry> Entries => entries;
    public SceneEntry? Active { get; private set; }
    public event Action<SceneEntry, SceneMode>? Loaded;

    /// <summary>
    /// Adds a scene to the end of the list. <paramref name="build"/> makes its objects: they get their hooks only when the
    /// whole tree stands. <paramref name="preload"/> may fetch pictures and sounds on workers and answers its progress, 1 at the end.
    /// </summary>
    public SceneEntry Add(string name, Action build, Func<float>? preload = null, string path = "")
    {
        var entry = new SceneEntry(entries.Count, name, path);
        entries.Add(entry);
        makers.Add((build, preload));
        return entry;
    }

    public SceneEntry? Find(string name) => entries.Find(entry => entry.Name == name);

    public void Load(string name)
    {
        if (LoadAsync(name) is { } load) load.Progress = SceneLoad.Ready;
        else Log.Error($"There is no scene \"{name}\".");
    }

    public SceneLoad? LoadAsync(string name, SceneMode mode = SceneMode.Single)
    {
        if (Find(name) is not { } entry) return null;
        // Only one scene can take the open one's place: the last wish counts.
        if (mode == SceneMode.Single)
        {
            foreach (var other in loads)
                if (other.Mode == SceneMode.Single) other.Finish();
            loads.RemoveAll(static other => other.Done);
        }
        var load = new SceneLoad(entry, mode, makers[entry.Index].Preload);
        loads.Add(load);
        return load;
    }

    /// <summary>Makes the changes that are due.</summary>
    internal void Update(World world)
    {
        for (int i = 0; i < loads.Count; i++)
        {
            var load = loads[i];
            if (!load.IsReady) load.Update();
            if (!load.IsReady || !load.AllowActivation) continue;
            loads.RemoveAt(i--);
            Change(load, world);
        }
    }

    void Change(SceneLoad load, World world)
    {
        if (load.Mode == SceneMode.Single)
        {
            world.RemoveScene();
            Active = load.Entry;
        }
        try { world.Enter(world.Build(makers[load.Entry.Index].Build)); }
        catch (Exception error) { Log.Exception(error); }
        load.Finish();
        Tell(load);
    }

    void Tell(SceneLoad load)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(Loaded))
        {
            try { listener(load.Entry, load.Mode); }
            catch (Exception error) { Log.Exception(error, listener.Target); }
        }
    }
}
