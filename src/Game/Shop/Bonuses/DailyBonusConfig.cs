namespace Mirelglow;

/// <summary>The server's calendar of daily bonuses: one entry of each list for a day.</summary>
public sealed class DailyBonusConfig : RequestDecoder<DailyBonusConfig>
{
    [Json] public List<float>? amount;
    [Json] public List<RewardType>? rewardType;
    [Json] public List<string?>? name;
}
