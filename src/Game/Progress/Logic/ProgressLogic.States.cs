namespace Mirelglow;

public static partial class ProgressLogic
{
    /// <summary>A level whose conditions for opening by itself have come true is opened by this question.</summary>
    public static UnlockState GetLevelUnlockState(LevelConfigAbstract? level)
    {
        if (level?.levelParameters is not { } place)
        {
            Log.Error("Trying to get unlocked state for null level!");
            return UnlockState.Locked;
        }
        if (GetCampaignProgress(place.campaign) is not { } progress) return UnlockState.Locked;
        if (The.gameKind == GameKind.Dev) return UnlockState.Unlocked;

        LevelRequirements manual = level.GetRequirements(), automatic = level.GetAutoUnlockRequirements();
        if (place.levelType == LevelType.BonusLevel && manual.playableOnce
            && progress.levelProgress.GetValueOrDefault(place.index) is { TimesCompleted: > 0 })
            return UnlockState.CompletedAndLocked;
        if (IsLevelCompleted(level)) return UnlockState.Completed;
        if (progress.IsLevelUnlocked(place.index)) return UnlockState.Unlocked;
        if (manual.IsEmpty && automatic.IsEmpty) return UnlockState.Locked;

        bool automaticFits = automatic.Fits(place.campaign, place.index);
        if (!manual.IsEmpty || !automaticFits) return LockedState(manual.Fits(place.campaign, place.index), automaticFits);
        UnlockLevel(place.campaign, place.index);
        return UnlockState.Unlocked;
    }

    static UnlockState LockedState(bool manualFits, bool automaticFits) =>
        !automaticFits ? UnlockState.LockedAutomaticNotMet
        : manualFits ? UnlockState.LockedAllMet
        : UnlockState.LockedAutomaticMet;

    public static UnlockState GetCampaignUnlockState(Campaign campaign)
    {
        if (The.campaignSetup.IsUnlockedByDefault(campaign) || IsLevelUnlocked(campaign, 1)) return UnlockState.Unlocked;
        return The.campaignSetup.GetRequirements(campaign) is { IsEmpty: false } requirements
            ? LockedState(requirements.Fits(campaign), GetAutoUnlockRequirements(campaign, 1).Fits(campaign, 1))
            : UnlockState.Locked;
    }

    public static bool IsCampaignUnlocked(Campaign campaign) => GetCampaignUnlockState(campaign) == UnlockState.Unlocked;

    public static bool IsCampaignRequirementsNotMet(Campaign campaign) =>
        GetCampaignUnlockState(campaign) == UnlockState.LockedAutomaticMet;

    /// <summary>
    /// Whether the player may go there: <see cref="UnlockState.Unlocked"/> or <see cref="UnlockState.LockedAutomaticMet"/>.
    /// </summary>
    public static UnlockState IsCampaignAvailable(Campaign campaign)
    {
        if (campaign == Campaign.None)
        {
            Log.Info("'None' campaign is available");
            return UnlockState.Unlocked;
        }
        return GetCompletedLevelsCount(campaign) > 0 || IsCampaignStarted(campaign)
            || (The.campaignSetup.GetRequirements(campaign)?.Fits(campaign) ?? true)
            ? UnlockState.Unlocked
            : UnlockState.LockedAutomaticMet;
    }

    public static bool IsLevelUnlocked(LevelConfigAbstract? level)
    {
        if (level == null) Log.Error("Level is null, while checking the unlock state");
        else if (level.levelParameters == null) Log.Error("Level parame is null, while checking the unlock state");
        else return IsLevelUnlocked(level.levelParameters.campaign, level.levelParameters.index);
        return false;
    }

    public static bool IsLevelUnlocked(Campaign campaign, int index) => GetCampaignProgress(campaign)?.IsLevelUnlocked(index) ?? false;

    public static bool IsLevelWithRequirements(LevelConfigAbstract? level)
    {
        if (level == null) Log.Error("Trying to get unlocked state for null level!");
        return level is { levelParameters: not null } && !level.GetRequirements().IsEmpty;
    }

    public static bool IsLevelCompleted(LevelConfigAbstract? level)
    {
        if (level == null) Log.Error("Trying to get completed state for null level!");
        return level?.levelParameters is { } place && IsLevelCompleted(place.campaign, place.index);
    }

    public static bool IsLevelCompleted(Campaign campaign, int index) =>
        FindLevelProgress(campaign, index) is { } level && IsCompleted(level);

    public static bool IsLevelCompleted(CampaignLevelIndex level) => IsLevelCompleted(level.campaign, level.levelIndex);

    public static bool IsCompleted(LevelProgress levelProgress) => levelProgress.MaxScores >= 1 || levelProgress.TimesCompleted > 0;
    public static bool IsStarted(LevelProgress levelProgress) => levelProgress.MaxScores >= 1 || levelProgress.TimesFailed > 0;

    public static bool IsLevelStarted(LevelConfigAbstract? level)
    {
        if (level == null) Log.Error("Trying to get started state for null level!");
        return level?.levelParameters is { } place && FindLevelProgress(place.campaign, place.index) is { } progress && IsStarted(progress);
    }

    public static bool IsCampaignCompleted(Campaign campaign) => IsLevelCompleted(campaign, The.campaigns.GetLevelCount(campaign));

    public static bool IsCampaignStarted(Campaign campaign) =>
        The.campaigns.GetLevels(campaign).Exists(level => level != null && IsLevelStarted(level));

    public static bool IsGameCompleted() => The.campaigns.GetCampaigns().All(IsCampaignCompleted);

    public static int GetCompletedLevelsCount(Campaign campaign) =>
        The.campaigns.GetLevels(campaign).Count(level => level != null && IsLevelCompleted(level));

    /// <summary>Over all campaigns of any save, the one in use or another.</summary>
    public static int GetTotalCompletedLevelsCount(ProgressAbstract? progress)
    {
        if (progress == null) Log.Error("Progress is null while: GetTotalCompletedLevelsCount");
        return progress?.ProgressByCampaign.Sum(played => CountCompleted(played.Key, played.Value)) ?? 0;
    }

    public static int GetCompletedLevelsCountInCampaign(ProgressAbstract? progress, Campaign campaign)
    {
        if (progress == null) Log.Error("Progress is null while: GetCompletedLevelsCountInCampaign");
        return progress?.ProgressByCampaign.GetValueOrDefault(campaign) is { } played ? CountCompleted(campaign, played) : 0;
    }

    // A save may hold levels that this game lacks.
    static int CountCompleted(Campaign campaign, CampaignProgress progress)
    {
        int levelCount = The.config.GetLevelCount(campaign);
        return progress.levelProgress.Count(level => level.Key > 0 && level.Key <= levelCount && IsCompleted(level.Value));
    }
}
