namespace Mirelglow;

public enum RewardsState { None = 0, Received = 1 }

/// <summary>Whether the player has received a bonus that is given only once.</summary>
public sealed class RewardsStatus : IRecord
{
    [Json] public RewardsState state;

    public bool IsReceived => state == RewardsState.Received;

    public static RewardsStatus GetEmpty() => new();
}
