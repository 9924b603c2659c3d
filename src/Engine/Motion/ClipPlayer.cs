namespace Glow;

/// <summary>Plays clips on its object without an animator, on scaled time.</summary>
public sealed class ClipPlayer : Component
{
    /// <summary>What <see cref="Play()"/> plays.</summary>
    public AnimationClip? Clip;

    /// <summary>More clips, found by name.</summary>
    public List<AnimationClip> Clips = [];
    public bool PlayOnStart;

    /// <summary>Negative runs backward.</summary>
    public float Speed = 1;

    ClipRun? run;
    bool listed;

    public bool IsPlaying { get; private set; }

    /// <summary>Seconds from the beginning of the clip.</summary>
    public float Time => run?.Time ?? 0;

    public void Play() => Play(Clip, Speed);

    /// <summary>From the beginning, or from the end when the speed is negative.</summary>
    public void Play(AnimationClip? clip, float speed = 1)
    {
        Speed = speed;
        IsPlaying = clip != null;
        if (clip == null) return;
        if (run?.Clip != clip) run = new(clip, Owner);
        run.Restart(speed < 0 ? clip.Length : 0);
        List();
    }

    public void Play(string name, float speed = 1) => Play(Find(name), speed);

    public AnimationClip? Find(string name) => Clip?.Name == name ? Clip : Clips.Find(clip => clip.Name == name);

    protected internal override void OnEnabled() => List();

    protected internal override void OnSceneStart()
    {
        if (PlayOnStart && !IsPlaying) Play();
    }

    void List()
    {
        if (listed || !ActiveAndEnabled) return;
        listed = true;
        MotionLoop.Current.Add(this);
    }

    internal bool Step()
    {
        if (IsDestroyed || !ActiveAndEnabled || !IsPlaying || run == null) return listed = false;
        run.Advance((float)Clock.ScaledDelta * Speed, run.Clip.Loop);
        if (run.HasEnded) IsPlaying = false;
        return true;
    }
}
