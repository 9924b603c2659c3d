namespace Mirelglow;

/// <summary>The tracks for one kind of music, played in order.</summary>
public sealed class MusicConfig : Component
{
    public MusicTrackKind TrackKind;
    public List<AudioClip> Stereo = [];
    /// <summary>Where play returns to after the last track.</summary>
    public int StereoLoopFrom;
    /// <summary>Special tracks, chosen by number.</summary>
    public List<AudioClip> custom = [];
    public bool PlayNextOnComplete = true;
    /// <summary>Every request moves on to the next track.</summary>
    public bool nextTrackOnScene;
}
