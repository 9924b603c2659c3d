namespace Mirelglow;

/// <summary>The reward for a number of invited friends.</summary>
public sealed class FriendEventConfig
{
    public RewardType eventRewardType;
    public int friendCount;
    public ArtifactKind artifactKind;
    public SpellKind spellKind;
    public List<Reward> rewardsArray = [];
    public float rewardAmount = 1;
    /// <summary>Of unlimited lives.</summary>
    public int hours;

    public bool ConditionCompleted()
    {
        if (The.progress == null) Log.Warning("Null progress");
        return The.progress?.GetInvitedFriendsCount() >= friendCount;
    }
}

/// <summary>The milestones of invitations. Each pays once.</summary>
public static class FriendEventSetup
{
    static readonly OrderedDictionary<BonusKind, FriendEventConfig> campaigns = new()
    {
        [BonusKind.Event10] = new() { friendCount = 10, eventRewardType = RewardType.UNLIMITED_LIVES, hours = 3 },
        [BonusKind.Event20] = new() { friendCount = 20, eventRewardType = RewardType.UNLIMITED_LIVES, hours = 6 },
        [BonusKind.Event40] = new() { friendCount = 40, eventRewardType = RewardType.RUBIES, rewardAmount = 200 },
    };

    public static IReadOnlyDictionary<BonusKind, FriendEventConfig> GetEventConfigs() => campaigns;

    public static FriendEventConfig? GetEventConfig(BonusKind type)
    {
        if (!campaigns.TryGetValue(type, out var config)) Log.Error("No config found for ID: " + EnumText.Name(type));
        return config;
    }
}
