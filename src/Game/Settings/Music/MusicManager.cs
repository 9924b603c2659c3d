namespace Mirelglow;

/// <summary>Knows the tracks for each kind of music.</summary>
public sealed class MusicManager : Component
{
    sealed class Table
    {
        public readonly Dictionary<MusicTrackKind, MusicConfig> Musics = [];
    }

    public List<MusicConfig> MusicTracks = [];

    public static Dictionary<MusicTrackKind, MusicConfig> musics => Host.Current.State<Table>().Musics;

    /// <summary>From now on music can be asked for.</summary>
    public void ManualAwake()
    {
        Music.musics = musics;
        AddRaw(MusicTracks);
    }

    public static void AddRaw(List<MusicConfig> musicTracks)
    {
        foreach (var music in musicTracks) AddMoreMusic(music);
    }

    /// <summary>Only the very first set: for a scene that is started by itself.</summary>
    public static void AddMusic(MusicConfig? music)
    {
        if (musics.Count > 0) Log.Warning("Adding raw to FULL musics manager");
        else if (music == null) Log.Error("Adding null music!");
        else AddMoreMusic(music);
    }

    /// <summary>A later set of the same kind replaces the earlier one.</summary>
    public static void AddMoreMusic(MusicConfig? music)
    {
        if (music == null) Log.Info("Adding null musicConfig");
        else musics[music.TrackKind] = music;
    }
}
