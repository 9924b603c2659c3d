namespace Mirelglow;

/// <summary>The player chose to watch an advertisement for a reward.</summary>
public sealed class StartedWatchingRewardedAdStat(EStatisticScreenName screen) : ScreenNameStat(EStatisticEvent.RewardedVideo, screen)
{
    [Json] public int RewardAmount { get; set; }
    [Json] public EStatisticReward RewardType { get; set; }

    public static void CollectStat(VideoAdsPlace place, EStatisticScreenName screen, EStatisticReward rewardType, int rewardAmount)
    {
        StatisticCollector.Add(new StartedWatchingRewardedAdStat(screen) { RewardType = rewardType, RewardAmount = rewardAmount });
        StatisticCollector.Flush();
    }

    public override List<StatisticParameter>? GetParameters() =>
        [ScreenParameter, new(EStatisticParameter.Reward, EnumText.Name(RewardType)), new(EStatisticParameter.Value, RewardAmount)];
}
