namespace Glow;

/// <summary>A short film: the tracks move the parts of a stage, which is drawn anew in every frame and so is sharp at any size.</summary>
public sealed class VideoClip : AnimationClip
{
    /// <summary>A template of widgets. It is read, with its pictures, only when the film is prepared.</summary>
    [TemplateRef] public string Stage = "";
    public AudioClip? Sound;
}

/// <summary>Shows a film below its object, by real time. The end always comes, also when there is nothing to see or hear.</summary>
public sealed class VideoPlayer : Component
{
    public VideoClip? Clip;

    /// <summary>Plays the film's sound.</summary>
    public AudioSource? Speaker;

    SceneObject? stage;
    ClipRun? run;

    /// <summary>The film has run to its end; not when it was stopped.</summary>
    public event Action? Ended;

    /// <summary>Of the film's sound.</summary>
    public float Volume { get => Speaker?.Volume ?? 0; set => Speaker?.Volume = value; }

    public bool IsPrepared => run != null && run.Clip == Clip;
    public bool IsPlaying { get; private set; }

    /// <summary>In seconds.</summary>
    public double Time => run?.Time ?? 0;

    /// <summary>Shows the first picture. Nothing remains of an earlier film.</summary>
    public void Prepare()
    {
        Stop();
        Destroy(stage);
        (stage, run) = (null, null);
        if (Clip == null) return;
        var template = Assets.Load<SceneObject>(Clip.Stage);
        if (template == null) Log.Warning($"The film {Clip.Name} has no stage '{Clip.Stage}'.", this);
        stage = template != null ? AddChild(Owner, template) : new SceneObject("Stage", Owner);
        run = new ClipRun(Clip, stage);
        run.Restart(0);
    }

    public void Play()
    {
        if (!IsPrepared || run!.HasEnded) Prepare();
        IsPlaying = true;
        if (Speaker == null || Clip?.Sound is not { } sound) return;
        Speaker.Clip = sound;
        Speaker.Play();
        Speaker.Position = Time;
    }

    public void Pause()
    {
        IsPlaying = false;
        Speaker.Alive()?.Stop();
    }

    public void Stop()
    {
        Pause();
        run?.Restart(0);
    }

    protected internal override void OnFrame()
    {
        if (!IsPlaying) return;
        run?.Advance((float)Clock.RealDelta, loop: false);
        if (run is { HasEnded: false }) return;
        Pause();
        Ended?.Invoke();
    }
}
