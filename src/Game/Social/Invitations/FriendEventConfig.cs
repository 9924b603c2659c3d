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
