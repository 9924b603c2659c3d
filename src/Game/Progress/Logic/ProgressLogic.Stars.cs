namespace Mirelglow;

public static partial class ProgressLogic
{
    sealed partial class Shared
    {
        public readonly HashSet<LevelConfigAbstract> Star1 = [], Star2 = [], Star3 = [];
    }

    /// <summary>Levels whose first, second or third star the score panel has already shown in this run.</summary>
    public static HashSet<LevelConfigAbstract> gotStar1 => State.Star1;
    public static HashSet<LevelConfigAbstract> gotStar2 => State.Star2;
    public static HashSet<LevelConfigAbstract> gotStar3 => State.Star3;

    public static int CalculateStarsRaw(LevelConfigAbstract level, float scores) =>
        scores < level.GetNeededScoreFor(1) ? 0 : scores < level.GetNeededScoreFor(2) ? 1 : scores < level.GetNeededScoreFor(3) ? 2 : 3;

    public static int CalculateStars(LevelConfigAbstract level, float scores) =>
        Math.Min(The.setup.maxStars, CalculateStarsRaw(level, scores));

    /// <summary>For the best score so far.</summary>
    public static int CalculateStars(LevelConfigAbstract? level)
    {
        if (level == null) Log.Error("Level is null, whjile trying to calculate stars. Returning Zero!");
        else if (level.levelParameters is not { } place)
            Log.Error("Level parameters is null, whjile trying to calculate stars. Returning Zero!");
        else return CalculateStars(level, GetLevelScores(place.campaign, place.index));
        return 0;
    }

    public static int CalculateStars(Campaign campaign, int levelIndex, float scores) =>
        GetLevelConfig(campaign, levelIndex) is { } level ? CalculateStars(level, scores) : 0;

    public static int CalculateStars(Campaign campaign, int levelIndex) =>
        GetLevelConfig(campaign, levelIndex) is { } level ? CalculateStars(level) : 0;

    /// <summary>The stars kept for the level.</summary>
    public static int GetCurrentStars(LevelConfigAbstract? level)
    {
        if (level?.levelParameters is not { } place)
        {
            Log.Error("Level is null, whjile trying to get stars. Returning Zero!");
            return 0;
        }
        if (GetLevelProgress(place.campaign, place.index) is not { } progress) return 0;
        if (!IsCompleted(progress) || progress.stars > 0) return progress.stars ?? 0;
        Log.Warning("Error getting stars from level " + level.Name);
        return CalculateStars(level);
    }

    /// <summary>Earned in levels and received.</summary>
    public static int GetTotalStars()
    {
        if (The.progress == null)
        {
            Log.Warning("The.progress = null while calculating bonusStars");
            return 0;
        }
        int stars = The.progress.bonusStars;
        foreach (var level in The.campaigns.GetAllLevels())
        {
            if (level?.levelParameters is not { } place) Log.Error("levelConfig - null");
            else if (FindLevelProgress(place.campaign, place.index) is { } progress) stars += progress.stars ?? CalculateStars(level);
        }
        return stars;
    }

    public static int GetSpendableStars()
    {
        if (The.progress == null) Log.Warning("The.progress = null while calculating spendable bonusStars");
        return The.progress == null ? 0 : GetTotalStars() - The.progress.spentStars;
    }

    /// <summary>The caller saves.</summary>
    public static bool SpendStars(int amount)
    {
        if (The.progress is not { } progress)
        {
            Log.Error("The.progress = null while spending bonusStars");
            return false;
        }
        if (GetTotalStars() < amount + progress.spentStars)
        {
            Log.Error("Trying to spend more stars than available");
            return false;
        }
        Log.Info($"Spending stars: {amount}-->{progress.spentStars}");
        progress.spentStars += amount;
        Ui.SettleClick();
        GuiBase.UpdateResourceListeners(ResourceType.Star, "Updating stars on spending them!");
        return true;
    }

    /// <summary>Stars bought for rubies.</summary>
    public static void AssignBoughtStars(int amount)
    {
        if (The.progress is not { } progress) return;
        progress.ReceiveStars(amount);
        Saves.SaveProgress();
        GuiBase.UpdateResourceListeners(ResourceType.Star, "AssignBoughtStars");
        GuiBase.UpdateResourceListeners(ResourceType.Campaigns, "AssignBoughtStarsToCampaign");
    }

    public static int GetStarsInCampaign(Campaign campaign) =>
        The.campaigns.GetLevels(campaign).Sum(level => level == null ? 0 : CalculateStars(level));

    public static int GetTotalStarsInCampaign(Campaign campaign) => 3 * The.campaigns.GetLevels(campaign).Count;
}
