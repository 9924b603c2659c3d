namespace Glow;

/// <summary>A scene load in the background. A routine can wait for it.</summary>
public sealed class SceneLoad : IWaitable
{
    internal const float Ready = 0.9f;

    readonly Func<float>? preload;

    internal SceneLoad(SceneEntry entry, SceneMode mode, Func<float>? preload)
    {
        Entry = entry;
        Mode = mode;
        this.preload = preload;
    }

    internal SceneEntry Entry { get; }
    internal SceneMode Mode { get; }

    /// <summary>All is loaded; only the change is left.</summary>
    public bool IsReady => Progress >= Ready;

    /// <summary>Below 0.9 while pictures and sounds load, 0.9 when ready, 1 after the change.</summary>
    public float Progress { get; internal set; }

    /// <summary>The change happens in the frame after this is set and all is loaded.</summary>
    public bool AllowActivation { get; set; } = true;

    /// <summary>The scene has come, or another has taken its place.</summary>
    public bool Done { get; private set; }
    bool IWaitable.IsFinished => Done;

    internal void Finish() => (Progress, Done) = (1, true);

    internal void Update()
    {
        float loaded = preload?.Invoke() ?? 1;
        Progress = loaded >= 1 ? Ready : Math.Clamp(loaded * Ready, 0, Ready - 0.01f);
    }
}
