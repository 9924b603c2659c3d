namespace Mirelglow;

/// <summary>What happens at one place for advertisements: the source, the limits and the reward.</summary>
public sealed class VideoAdEvent : SpecialEvent
{
    /// <summary>Seconds between two advertisements at the place.</summary>
    [Json] public int cooldownSeconds;
    [Json] public RewardType rewardType;
    [Json] public int rewardAmount;
    /// <summary>Which booster, item or list of rewards.</summary>
    [Json] public string? rewardName;
    /// <summary>0: no limit.</summary>
    [Json] public int limitPerDay, limitAtOnce;
    /// <summary>Only every so manieth chance is used.</summary>
    [Json] public int showPeriod;
    [Json] public AdType adType;
    [Json] public string? data;

    /// <summary>Chances so far; never stored.</summary>
    public int timesShown;
}
