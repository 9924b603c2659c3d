namespace Glow;

/// <summary>A scene load in the background. A routine can wait for it.</summary>
public sealed class SceneLoad : IWaitable
{
    readonly Func<float>? preload;

    internal SceneLoad(SceneEntry entry, Func<float>? preload)
    {
        Entry = entry;
        this.preload = preload;
    }

    internal SceneEntry Entry { get; }
    internal bool IsReady => Progress >= 0.9f;

    /// <summary>Below 0.9 while pictures and sounds load, 0.9 when ready, 1 after the change.</summary>
    public float Progress { get; internal set; }

    /// <summary>The change happens in the frame after this is set and all is loaded.</summary>
    public bool AllowActivation { get; set; } = true;
    public bool Done { get; internal set; }
    bool IWaitable.IsFinished => Done;

    internal void Update()
    {
        float loaded = preload?.Invoke() ?? 1;
        Progress = loaded >= 1 ? 0.9f : Math.Clamp(loaded * 0.9f, 0, 0.89f);
    }
}

/// <summary>One run's scenes: the list, the open one and the change that is due.</summary>
public sealed class SceneList
{
    readonly List<SceneEntry> entries = [];
    readonly List<(Action Build, Func<float>? Preload)> makers = [];
    SceneLoad? next;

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
        if (LoadAsync(name) == null) Log.Error($"There is no scene \"{name}\".");
        else next!.Progress = 0.9f;
    }

    public SceneLoad? LoadAsync(string name) =>
        Find(name) is { } entry ? next = new SceneLoad(entry, makers[entry.Index].Preload) : null;

    /// <summary>Changes the scene when a load is due.</summary>
    internal void Update(World world)
    {
        if (next is not { } load) return;
        if (!load.IsReady) load.Update();
        if (!load.IsReady || !load.AllowActivation) return;
        next = null;
        world.RemoveScene();
        Active = load.Entry;
        try { world.Enter(world.Build(makers[load.Entry.Index].Build)); }
        catch (Exception error) { Log.Exception(error); }
        load.Progress = 1;
        load.Done = true;
        Tell(load.Entry);
    }

    void Tell(SceneEntry entry)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(Loaded))
        {
            try { listener(entry, SceneMode.Single); }
            catch (Exception error) { Log.Exception(error, listener.Target); }
        }
    }
}
