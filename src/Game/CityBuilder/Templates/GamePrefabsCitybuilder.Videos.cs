namespace Mirelglow;

/// <summary>The clip that belongs to a quest.</summary>
[Data]
public sealed class VideoEntry
{
    public EQuestType itemId;
    public VideoClip? video;
}

public sealed partial class GamePrefabsCitybuilder
{
    public List<VideoEntry> videos = [];

    public VideoClip? GetVideo(EQuestType quest) => videos.Find(entry => entry.itemId == quest)?.video;
}
