namespace Mirelglow;

/// <summary>
/// The tracks for one kind of music. All are played once in order, then those from <see cref="StereoLoopFrom"/> on in a circle.
/// </summary>
public sealed class MusicConfig : Component
{
    /// <summary>Stands for no custom track.</summary>
    public const int NoCustomTrack = 99;

    public MusicTrackKind TrackKind;
    public List<AudioClip> Stereo = [];
    public int StereoLoopFrom;
    /// <summary>Special tracks, chosen by number.</summary>
    public List<AudioClip> custom = [];
    /// <summary>Else a track repeats.</summary>
    public bool PlayNextOnComplete = true;
    /// <summary>Every request moves on to the next track.</summary>
    public bool nextTrackOnScene;

    [NotStored] public int CurrentTrackNumber;
    [NotStored] public int customTrackNumber = NoCustomTrack;

    public bool HasCustomTrack => customTrackNumber < NoCustomTrack;

    /// <summary>The regular track, whatever custom one plays over it.</summary>
    public AudioClip? CurrentTrack => Stereo.ElementAtOrDefault(CurrentTrackNumber);
    public AudioClip? CustomTrack() => custom.ElementAtOrDefault(customTrackNumber);
    public AudioClip? SelectedClip => HasCustomTrack ? CustomTrack() : CurrentTrack;

    public void SetNextTrack()
    {
        if (++CurrentTrackNumber >= Stereo.Count) CurrentTrackNumber = StereoLoopFrom;
    }

    /// <summary>A number without a track means the first.</summary>
    public void Reset(int defaultMusicIndex = 0) =>
        CurrentTrackNumber = defaultMusicIndex >= 0 && defaultMusicIndex < Stereo.Count ? defaultMusicIndex : 0;
}
