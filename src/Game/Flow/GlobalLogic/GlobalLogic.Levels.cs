namespace Mirelglow;

public static partial class GlobalLogic
{
    // How often the limits of a hard level grow at most.
    const int MostDifficultySteps = 3;

    /// <summary>Counts and reports a lost level.</summary>
    public static void UpdateTimesFailed(LostCondition condition, int scores)
    {
        if (The.gameKind != GameKind.Campaign || The.levelAbstract is not { levelParameters: { } place } level) return;
        if (ProgressLogic.GetCampaignProgress(place.campaign) is { } campaign)
        {
            if (!campaign.levelProgress.TryGetValue(place.index, out var progress))
                campaign.levelProgress[place.index] = progress = new LevelProgress { state = LevelStatus.Unlocked };
            if (condition != LostCondition.ManualLost) progress.TimesFailed++;
        }
        Saves.SaveProgressToServer();
        if (The.gameLogic is { } board)
            Server.ReportLevelLose(place.campaign, place.index, level.version, level.patchVersion, scores,
                ProgressLogic.CalculateStars(level, scores),
                level.IsMoveLimit ? board.completedInMoves : -1, level.IsTimeLimit ? board.completedInTime : -1,
                board.usedBoosters, condition);
    }

    /// <summary>Grants what a won level gives; some of it only when the level was won for the first time.</summary>
    public static void ApplyReward(LevelConfigAbstract level, bool justCompleted)
    {
        var place = level.levelParameters!;
        // Who can't buy rubies earns them here.
        bool earnsRubies = The.partnerSetup.currentPartnerConfig.realMoneyPurchaseDisabled;
        if (earnsRubies) GiveRubies(The.rubySetup.GetRubyRewardForMissionEveryWin(place.campaign, place.index), "RewardEveryWin");
        if (!justCompleted) return;
        if (earnsRubies) GiveRubies(The.rubySetup.GetRubyRewardForMissionOnce(place.campaign, place.index), "RewardOnce");
        foreach (var reward in place.rewards) reward.Process();
    }

    static void GiveRubies(int amount, [TextKey] string textKey)
    {
        if (amount <= 0) return;
        Wealth.Add(WealthType.RUBIES, amount, TransactionType.BonusIncome);
        SmallItemPopup.ShowPopup(Icons.Ruby, Localization.Format(textKey, amount + " [ruby]"), null);
        Log.Info($"{textKey} {amount}");
    }

    /// <summary>Whoever fails often gets more moves or time.</summary>
    public static int GetLimitUsingDynamicDifficulty(LevelConfigAbstract level, int limit)
    {
        if (The.gameKind != GameKind.Campaign || !The.config.HasFlag(Flag.DynamicDifficulty) || level.levelParameters is not { } place)
            return limit;
        float failed = ProgressLogic.GetLevelProgress(place.campaign, place.index)?.TimesFailed ?? 0,
            interval = place.dynamicDifficultyFailInterval;
        if (interval > failed) return limit;
        // Without an interval the help is there from the first attempt on: 0/0 must not count as nothing.
        int steps = interval == 0 ? MostDifficultySteps : (int)Math.Min(failed / interval, MostDifficultySteps);
        return (int)((place.dynamicDifficultyBonus * steps + 1) * limit);
    }

    /// <summary>A level outside the list, on an object that outlives the scene.</summary>
    public static LevelConfigAbstract CreateLevelFromJson(string text)
    {
        var owner = new SceneObject();
        KeepAcrossScenes(owner);
        var level = The.setup.DeserializeLevelConfig(text, owner);
        level.NormalizeName();
        return level;
    }
}
