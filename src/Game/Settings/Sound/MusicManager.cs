namespace Mirelglow;

/// <summary>Knows the tracks for each kind of music.</summary>
public sealed class MusicManager : Component
{
    public List<MusicConfig> MusicTracks = [];

    public void ManualAwake() { }
    public static void AddRaw(List<MusicConfig> musicTracks) { }
}
