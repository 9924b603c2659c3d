namespace Mirelglow;

/// <summary>The clip that belongs to a quest.</summary>
[Data]
public sealed class VideoEntry
{
    public EQuestType itemId;
    public VideoClip? video;
    /// <summary>Opens it in the album, where the clip's own quest is none that the player does.</summary>
    public EQuestType unlockedBy;
}

public sealed partial class GamePrefabsCitybuilder
{
    public List<VideoEntry> videos = [];

    VideoEntry? Video(EQuestType quest) => videos.Find(entry => entry.itemId == quest);

    public VideoClip? GetVideo(EQuestType quest) => Video(quest)?.video;
    public bool IsVideoUnlocked(EQuestType quest) =>
        The.questManager.IsFinishedQuest(Video(quest) is { unlockedBy: not EQuestType.None and var other } ? other : quest);
}
