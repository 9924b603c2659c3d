namespace Mirelglow;

/// <summary>Our campaigns have neither locks nor bonus levels. These changes to the levels and the progress last for the run.</summary>
public static class SampleLevels
{
    public const Campaign Shown = Campaign.ThirdCampaign;

    /// <summary>The next level, counted over all campaigns.</summary>
    public const int Reached = 18;

    static readonly string[] helpers = ["Pipwick", "Nimmi", "Torvek", "Ovela"];

    /// <summary>A player in the middle of the shown campaign.</summary>
    public static void Reach()
    {
        GlobalLogic.CheckGameKind();
        StoryOrder.IsTold = false;
        MadeUpProgress.TryReach(Reached);
        // Nothing can be paid without it.
        Integration.Init();
        The.scenesLogic.SetCurrentCampaign(Shown);
        The.levelAbstract = null;
    }

    /// <summary>Makes a level ahead one that locks the way.</summary>
    public static LevelConfigAbstract Lock(LevelRequirements asked, int number = Reached)
    {
        var level = AllLevels.FindLevel(number)!;
        var place = level.levelParameters!;
        place.levelType = LevelType.Locker;
        place.requirements = asked;
        ProgressLogic.GetCampaignProgress(place.campaign)!.maxUnlockedLevelIndex = place.index - 1;
        ProgressLogic.GetLevelProgress(place.campaign, place.index)!.state = LevelStatus.Locked;
        return level;
    }

    /// <summary>So many friends have sent a key for the locked level.</summary>
    public static void SendKeys(LevelConfigAbstract level, int count)
    {
        var place = level.levelParameters!;
        Friends.UpdateFriends([.. helpers.Select((name, i) =>
        {
            var scores = new LevelsStatus();
            scores.AddScore(place.campaign, place.index, level.GetNeededScoreFor(3) - 2140 * i);
            return new FriendInfo { uid = name, name = name, friendInfoResponse = new FriendInfoResponse { campaigns = scores } };
        })]);
        Friends.ClearFriendsKeys();
        foreach (string name in helpers.Take(count))
        {
            Friends.AddFriendKey(name);
            ProgressLogic.AddKey(place.campaign, place.index);
        }
    }

    /// <summary>One that is open, one for stars, and one out of reach.</summary>
    public static (LevelConfigAbstract Open, LevelConfigAbstract ForStars, LevelConfigAbstract Closed) AddBonusLevels() =>
        (Bonus(1, threshold: 10, price: 0), Bonus(2, threshold: 20, price: 20), Bonus(3, threshold: 70, price: 0));

    /// <summary>A bonus level with the board of an early one.</summary>
    /// <param name="price">Stars that the player must spend on it; for 0 it opens by itself.</param>
    /// <param name="threshold">Stars that the player must have first.</param>
    static LevelConfigAbstract Bonus(int index, int threshold, int price)
    {
        const int FirstBoard = 6;
        if (The.campaigns.GetLevelByIndex(Campaign.BonusCampaign, index, assert: false) is not { } level)
            level = Spawn(AllLevels.FindLevel(FirstBoard + index)!, AllLevels.instance!.Owner);
        level.SetLevelParameters(new LevelParameters
        {
            levelConfig = level, levelType = LevelType.BonusLevel, campaign = Campaign.BonusCampaign,
            index = index, indexTotal = AllLevels.instance!.Count + index,
            requirementsAutomatic = new LevelRequirements { stars = threshold }, requirements = new LevelRequirements { stars = price },
            rewards = [new Reward(RewardType.RUBIES, 5 * index)],
        });
        The.config.campaignInfo.TryAdd(Campaign.BonusCampaign,
            new CampaignConfig { campaign = Campaign.BonusCampaign, type = LevelType.BonusLevel });
        The.campaigns.Set(Campaign.BonusCampaign, index, level);
        return level;
    }
}
