namespace Mirelglow;

/// <summary>The one player of background music; it lives through scene changes.</summary>
public sealed class Music : Component
{
    /// <param name="keepPrevious">The interrupted music comes back with <see cref="RestorePrevious"/>, or when this one ends.</param>
    /// <param name="defaultMusicIndex">The track to begin with; below 0 the first.</param>
    /// <param name="custom">A special track of the set; 99 for none.</param>
    public static void Play(MusicTrackKind musicKind, bool keepPrevious = false, int defaultMusicIndex = -1, int custom = 99) { }
    public static void SetVolume(float volume) { }
    public static void RestorePrevious() { }
    public static void Stop(bool stopImmediate) { }
    /// <summary>Makes sure that there is a player.</summary>
    public static void PreconditionSingleton() { }
}
