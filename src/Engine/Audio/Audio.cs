namespace Glow;

/// <summary>Sounds of the whole game. Call from the main thread only.</summary>
public static class Audio
{
    static AudioState State => Host.Current.State<AudioState>();

    /// <summary>Touches every source that does not ignore it.</summary>
    public static float ListenerVolume { get => State.Mixer.ListenerVolume; set => State.Mixer.ListenerVolume = value; }

    /// <summary>Everything stands still, music too.</summary>
    public static bool IsPaused { get => State.Mixer.IsPaused; set => State.Mixer.IsPaused = value; }

    /// <summary>
    /// Plays a clip over whatever sounds already. Answers the source that all such sounds share, or none when nothing
    /// is played: no clip, as good as no volume, or the same clip as last time less than 0.1 s ago.
    /// </summary>
    public static AudioSource? PlayOnce(AudioClip? clip, float volume = 1) => State.PlayOnce(clip, volume);
}

/// <summary>One run's mixer, its playing sources and the shared one.</summary>
sealed class AudioState
{
    const double SameClipSeconds = 0.1;
    const float LeastVolume = 0.01f;

    readonly List<AudioSource> playing = [];
    AudioSource? shared;
    AudioClip? lastClip;
    double lastTime;

    public AudioState()
    {
        var host = Host.Current;
        Mixer = new Mixer();
        if (!host.Platform.StartSound(Mixer.Mix)) Mixer = new Mixer { IsSilent = true };
        host.Steps.Add(FrameStep.Sound, Update);
    }

    public Mixer Mixer { get; }

    public void Add(AudioSource source)
    {
        if (!playing.Contains(source)) playing.Add(source);
    }

    void Update()
    {
        if (Mixer.IsSilent) Mixer.Advance(Clock.RealDelta);
        for (int i = playing.Count - 1; i >= 0; i--)
        {
            if (!playing[i].Follow()) playing.RemoveAt(i);
        }
    }

    public AudioSource? PlayOnce(AudioClip? clip, float volume)
    {
        volume *= Store.Get("Sound", 1f);
        if (clip == null || volume <= LeastVolume) return null;
        if (clip == lastClip && Clock.Real - lastTime < SameClipSeconds) return null;
        (lastClip, lastTime) = (clip, Clock.Real);
        if (shared == null)
        {
            var holder = new SceneObject("Sounds");
            Entity.KeepAcrossScenes(holder);
            shared = holder.Add<AudioSource>();
            shared.Priority = 50;
        }
        shared.Pitch = 1;
        shared.PlayOnce(clip, volume);
        return shared;
    }
}
