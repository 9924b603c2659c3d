namespace Mirelglow;

// Where the player stands and where play goes on.
public static partial class ProgressLogic
{
    sealed partial class Shared
    {
        public EStatisticLevelStartKind LevelStartKind;
        public bool StartCampaignOnMap;
    }

    /// <summary>What the player pressed last to start a level; for statistics.</summary>
    public static EStatisticLevelStartKind LevelStartKind { get => State.LevelStartKind; set => State.LevelStartKind = value; }

    /// <summary>Campaigns begin on the map, where their story does.</summary>
    public static bool startCampaignOnMap { get => State.StartCampaignOnMap; set => State.StartCampaignOnMap = value; }

    static bool IsOfType(Campaign campaign, LevelType type) =>
        campaign != Campaign.None && The.campaigns.GetCampaignConfig(campaign)?.type == type;

    // Of none, Campaign.None.
    static Campaign Last(Func<Campaign, bool> condition) => The.campaigns.GetCampaigns().ToArray().Where(condition).DefaultIfEmpty().Max();

    public static Campaign GetMaxUnlockedCampaign(LevelType levelTypes)
    {
        if (The.progress != null) return Last(campaign => IsOfType(campaign, levelTypes) && IsCampaignUnlocked(campaign));
        Log.Error("No progress! Returning first campaign");
        return Campaign.FirstCampaign;
    }

    public static Campaign GetLastCampaign() => The.progress == null ? Campaign.None : Last(_ => true);

    public static Campaign GetLastCampaignByLevelType(LevelType levelType) =>
        The.progress == null ? Campaign.None : Last(campaign => IsOfType(campaign, levelType));

    /// <summary>The number, over all campaigns, of the last level of that type.</summary>
    public static int GetMaxLevelIndex(LevelType levelType)
    {
        var last = GetLastCampaignByLevelType(levelType);
        int levelCount = The.campaigns.GetCampaignConfig(last) is { levelCount: > 0 and var own } ? own : The.config.GetLevelCount(last);
        return CampaignLevelIndex.ConstructCorrectLevelIndex(last, levelCount)?.GetTotalIndex() ?? 0;
    }

    public static bool IsLastNormalLevel(LevelConfigAbstract level) =>
        level.levelParameters?.indexTotal == GetMaxLevelIndex(LevelType.Normal);

    /// <summary>The furthest level reached; it is open afterwards.</summary>
    public static CampaignLevelIndex? GetMaxUnlockedLevelAndCampaign()
    {
        var campaign = GetMaxUnlockedCampaign(LevelType.Normal);
        int index = IsCampaignCompleted(campaign)
            ? The.campaigns.GetLevelCount(campaign)
            : GetCampaignProgress(campaign)?.maxUnlockedLevelIndex ?? 0;
        if (index > 0) UnlockLevel(campaign, index);
        return CampaignLevelIndex.ConstructValidLevelIndex(campaign, Math.Max(1, index));
    }

    /// <summary>Counted over all campaigns; 0 when there is none.</summary>
    public static int HighestUnlockedLevel => GetMaxUnlockedLevelAndCampaign()?.GetTotalIndex() ?? 0;

    /// <summary>0 for a campaign without levels, 1 for one where nothing is open.</summary>
    public static int GetMaxUnlockedLevelIndexInCampaign(Campaign campaign)
    {
        LevelParameters? best = null;
        foreach (var level in The.campaigns.GetLevels(campaign))
        {
            if (level?.levelParameters is { } place && (best == null || place.indexTotal > best.indexTotal && IsLevelUnlocked(level)))
                best = place;
        }
        return best?.index ?? 0;
    }

    /// <summary>The level to offer first; none when all that is open is done.</summary>
    public static LevelConfigAbstract? GetNextUnlockedLevel() =>
        The.campaigns.GetLevels(GetMaxUnlockedCampaign(LevelType.Normal))
            .FindLast(level => level != null && IsLevelUnlocked(level) && !IsLevelCompleted(level));

    public static CampaignLevelIndex? GetFirstNotCompletedUnlockedLevel(LevelType levelType)
    {
        foreach (var level in The.campaigns.GetAllLevels().ToArray())
        {
            if (level?.levelParameters is { } place && place.levelType == levelType && GetLevelUnlockState(level) == UnlockState.Unlocked)
                return new CampaignLevelIndex(place.campaign, place.index);
        }
        return GetMaxUnlockedLevelAndCampaign();
    }

    /// <summary>Whether it is the one to play next in its campaign; for a closed campaign, its entrance.</summary>
    public static bool IsLevelCurrent(LevelConfigAbstract? level)
    {
        if (level?.levelParameters is not { } place)
        {
            Log.Error("Trying to get current state for null level!");
            return false;
        }
        if (IsCampaignCompleted(place.campaign)) return false;
        int furthest = GetCampaignProgress(place.campaign)?.maxUnlockedLevelIndex ?? 0;
        if (furthest == place.index) return true;
        return place.index == 1 && (IsCampaignUnlocked(place.campaign) ? furthest == 0 : IsCampaignRequirementsNotMet(place.campaign));
    }

    public static CampaignLevelIndex? GetCurrentLevelAndCampaign()
    {
        var levels = The.campaigns.GetAllLevels().ToArray();
        if (Array.Find(levels, level => level != null && IsLevelCurrent(level))?.levelParameters is { } place)
            return CampaignLevelIndex.ConstructValidLevelIndex(place.campaign, place.index);
        Log.Info("GetNextLevelAndCampaign:" + levels.Length);
        return GetMaxUnlockedLevelAndCampaign();
    }

    /// <summary>The first level with a star still to earn; none when all that is open has all stars.</summary>
    public static CampaignLevelIndex? GetMinIncompleteUnlockedLevelAndCampaign(LevelType type)
    {
        int passed = 0;
        foreach (var campaign in The.campaigns.GetCampaigns().ToArray())
        {
            if (!IsOfType(campaign, type) || !IsCampaignUnlocked(campaign)) continue;
            foreach (var level in The.campaigns.GetLevels(campaign))
            {
                if (level?.levelParameters is not { } place) continue;
                if (CalculateStars(level) < The.setup.maxStars)
                {
                    Log.Info("Min incomplete found:" + passed);
                    return CampaignLevelIndex.ConstructValidLevelIndex(place.campaign, place.index);
                }
                passed++;
            }
        }
        Log.Info("Min incomplete not found:" + passed);
        return null;
    }

    /// <summary>Whoever has completed nothing begins with the very first level instead of the map.</summary>
    public static bool CanSkipMap(LevelConfigAbstract? next)
    {
        if (The.progress == null) Log.Error("The.progress = null!");
        if (startCampaignOnMap && next?.levelParameters is { index: 1 }) return false;
        return (The.progress == null || GetTotalCompletedLevelsCount(The.progress) == 0)
            && next?.levelParameters is not { indexTotal: > 1 };
    }

    /// <summary>Whether the level's reward was given before the win that the game has just seen.</summary>
    public static bool IsRewardAlreadyReceived(LevelConfigAbstract? level) =>
        level != null && IsLevelCompleted(level) && !level.firstCompletion;

    public static void SetupDefaultSave(ProgressAbstract progress)
    {
        progress.SaveVersion = ProgressAbstract.CurrentSaveFormat;
        progress.receipts = [];
        var previous = The.progress;
        The.progress = progress;
        try
        {
            UnlockLevel(Campaign.FirstCampaign, 1);
            foreach (var (kind, count) in The.spellSetup.GetInitialBoosters()) GlobalLogic.AddBoosterCount(kind, count, saveProgress: true);
        }
        finally
        {
            The.progress = previous;
        }
    }
}
