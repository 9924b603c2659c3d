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
