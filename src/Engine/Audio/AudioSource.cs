namespace Glow;

/// <summary>Plays one clip, and any number of short ones over it. Changed fields are heard from the next frame on.</summary>
public sealed class AudioSource : Component
{
    public AudioClip? Clip;
    public float Volume = 1;
    public float Pitch = 1;
    public bool Loop;

    /// <summary>0 to 255. When too much sounds at once, the highest numbers fall silent first.</summary>
    public int Priority = 128;
    public bool IgnoreListenerVolume, IgnorePause;

    PlayingClip sound;
    double startAt;

    static AudioState State => Host.Current.State<AudioState>();

    VoiceSettings Settings => new(Volume, Pitch, Loop, Priority, IgnoreListenerVolume, IgnorePause);

    /// <summary>Whether <see cref="Clip"/> sounds; short clips played over it do not count.</summary>
    public bool Playing => sound.IsPlaying;

    /// <summary>Seconds from the clip's start. On a silent source: where the next <see cref="Play"/> begins.</summary>
    public double Position
    {
        get => Playing ? sound.Position : startAt;
        set
        {
            if (Playing) sound.Seek(value);
            else startAt = value;
        }
    }

    /// <summary>Starts the clip, or starts it again when it plays.</summary>
    public void Play()
    {
        sound.Stop();
        if (Clip == null || !ActiveAndEnabled) return;
        sound = State.Mixer.Play(Clip, Settings, startAt);
        startAt = 0;
        State.Add(this);
    }

    public void Stop()
    {
        sound.Stop();
        startAt = 0;
    }

    /// <summary>Plays a clip over whatever this source plays. The volume stands for itself; pitch and priority are the source's.</summary>
    public void PlayOnce(AudioClip clip, float volume = 1) =>
        State.Mixer.Play(clip, Settings with { Volume = volume, Loops = false });

    /// <summary>Hands changed fields to the mixer. False once the clip has ended.</summary>
    internal bool Follow()
    {
        if (!sound.IsPlaying) return false;
        sound.Change(Settings);
        return true;
    }

    protected internal override void OnDisabled() => Stop();
}
