namespace Mirelglow;

/// <summary>The rules over the player's progress: what is open, won, earned and next. Only what says so saves.</summary>
public static partial class ProgressLogic
{
    static Shared State => Host.Current.State<Shared>();

    /// <summary>Made when missing; none without progress.</summary>
    public static CampaignProgress? GetCampaignProgress(Campaign campaign)
    {
        if (The.progress == null) Log.Warning("The.progress = null");
        return The.progress?.GetCampaignProgress(campaign);
    }

    /// <summary>Made when missing, as a locked level; none without progress.</summary>
    public static LevelProgress? GetLevelProgress(Campaign campaign, int index)
    {
        if (GetCampaignProgress(campaign) is not { } progress) return null;
        if (!progress.levelProgress.TryGetValue(index, out var level))
            progress.levelProgress[index] = level = new LevelProgress { state = LevelStatus.Locked };
        return level;
    }

    /// <summary>None when the player has never touched the level.</summary>
    public static LevelProgress? FindLevelProgress(Campaign campaign, int index) =>
        GetCampaignProgress(campaign)?.levelProgress.GetValueOrDefault(index);

    /// <summary>0 for a level that has no place in a campaign.</summary>
    public static int GetTimesCompleted(LevelParameters? place) =>
        place == null ? 0 : GetLevelProgress(place.campaign, place.index)?.TimesCompleted ?? 0;

    public static LevelConfigAbstract? GetLevelConfig(Campaign campaign, int levelIndex) =>
        The.campaigns.GetLevelByIndex(campaign, levelIndex);

    public static LevelConfigAbstract? GetLevelConfig(CampaignLevelIndex level) => GetLevelConfig(level.campaign, level.levelIndex);

    /// <summary>What the player has to bring for the level.</summary>
    public static LevelRequirements GetRequirements(Campaign campaign, int index) =>
        FindLevelForRequirements(campaign, index)?.GetRequirements() ?? new LevelRequirements();

    /// <summary>Under which the level opens by itself.</summary>
    public static LevelRequirements GetAutoUnlockRequirements(Campaign campaign, int index) =>
        FindLevelForRequirements(campaign, index)?.GetAutoUnlockRequirements() ?? new LevelRequirements();

    static LevelConfigAbstract? FindLevelForRequirements(Campaign campaign, int index)
    {
        var level = The.campaigns.GetLevelByIndex(campaign, index, assert: false);
        if (level == null)
            Log.Warning($"Requested requirements for non-existing level ({EnumText.Name(campaign)}-{index}) - returning empty");
        return level;
    }
}
