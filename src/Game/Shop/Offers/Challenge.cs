namespace Mirelglow;

/// <summary>A level that the player is to win within a time, for a reward.</summary>
public sealed class Challenge : IRecord
{
    /// <summary>Milliseconds, for an event that names no duration.</summary>
    const long defaultDuration = TimeSpan.MillisecondsPerHour;

    /// <summary>Whether the server still announces it; a challenge that it no longer does goes.</summary>
    public bool valid = true;

    /// <summary>The event's.</summary>
    [Json] public long id;
    [Json] public Campaign campaign;
    [Json] public int targetLevel;
    [Json] public Reward? reward;
    /// <summary>UTC.</summary>
    [Json] public DateTime expirationDate, activationDate;
    [Json] public Timestamp begunAt = Timestamp.Now;

    public Challenge() { }

    public Challenge(Campaign campaign, int targetLevel, ChallengeEvent announced)
    {
        id = announced.id;
        this.campaign = campaign;
        this.targetLevel = targetLevel;
        reward = new Reward(announced.rewardType, announced.rewardAmount);
        activationDate = Utils.FromUnixTimeMillis(announced.startFrom);
        long duration = announced.durationHours < 1 ? defaultDuration : announced.durationHours * TimeSpan.MillisecondsPerHour;
        long left = Math.Min(duration, announced.startTo - Utils.UnixTimeMillis());
        expirationDate = Utils.FromUnixTimeMillis(Utils.UnixTimeMillis(begunAt.Utc) + left);
    }

    public bool IsExpired => begunAt.LeftToKeep(Timestamp.OfUtc(expirationDate) - begunAt) == TimeSpan.Zero;
    public bool NotStarted => activationDate > Clock.UtcNow;

    public override string ToString() => $"Challenge({campaign}-{targetLevel} -> {reward})";
}
