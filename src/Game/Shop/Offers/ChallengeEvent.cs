namespace Mirelglow;

/// <summary>Sets the player a level as a goal, with a reward.</summary>
public sealed class ChallengeEvent : SpecialEvent
{
    /// <summary>How far the goal lies beyond the player's furthest level.</summary>
    [Json] public int levels;
    [Json] public RewardType rewardType;
    [Json] public int rewardAmount;
    /// <summary>Below 1 means one hour.</summary>
    [Json] public int durationHours;
}
