/*
 * Pairs a bonus's id and kind with its reward, which callers ask for either as a whole or by day.
 */
namespace Mirelglow;

public enum BonusType { PER_DAY = 0, PER_DAY_CHAINED = 1, ONE_TIME = 2, REFERRAL = 3, VIP = 4 }

/// <summary>A bonus that the game can give by itself.</summary>
public abstract class Bonus(string bonusId, BonusType bonusType)
{
    public readonly string bonusId = bonusId;
    public readonly BonusType bonusType = bonusType;

    public abstract Reward? GetReward();
    public abstract Reward? GetReward(int day);
}

/// <summary>Given once.</summary>
public sealed class OneTimeBonus(string bonusId, Reward reward) : Bonus(bonusId, BonusType.ONE_TIME)
{
    public readonly Reward reward = reward;

    public override Reward GetReward() => reward;
    /// <summary>
    /// Throws for any day, even 0, so a caller holding a plain Bonus must look at bonusType before
    /// asking by day.
    /// </summary>
    public override Reward GetReward(int day) => throw new NotSupportedException($"{bonusId} has no days.");
}
