namespace Mirelglow;

/// <summary>The milestones of invitations. Each pays once.</summary>
public static class FriendEventSetup
{
    public static IReadOnlyDictionary<BonusKind, FriendEventConfig> GetEventConfigs() => new OrderedDictionary<BonusKind, FriendEventConfig>
    {
        [BonusKind.Event10] = new() { friendCount = 10, eventRewardType = RewardType.UNLIMITED_LIVES, hours = 3 },
        [BonusKind.Event20] = new() { friendCount = 20, eventRewardType = RewardType.UNLIMITED_LIVES, hours = 6 },
        [BonusKind.Event40] = new() { friendCount = 40, eventRewardType = RewardType.RUBIES, rewardAmount = 200 },
    };

    public static FriendEventConfig? GetEventConfig(BonusKind type)
    {
        if (!GetEventConfigs().TryGetValue(type, out var config)) Log.Error("No config found for ID: " + EnumText.Name(type));
        return config;
    }
}
