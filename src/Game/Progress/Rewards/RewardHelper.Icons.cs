namespace Mirelglow;

public static partial class RewardHelper
{
    /// <summary>The picture of a reward within a text; empty for those that need their own.</summary>
    public static string GetFontIcon(RewardType rewardType) => rewardType switch
    {
        RewardType.RUBIES => "[ruby]",
        RewardType.GOLD => "[gold]",
        RewardType.LIFE => "[life]",
        RewardType.STARS => "[star]",
        RewardType.UNLIMITED_LIVES => "[unlimited]",
        RewardType.NOADS => "[noads]",
        RewardType.REWARDSPACK => "[rewardspack]",
        _ => "",
    };
}
