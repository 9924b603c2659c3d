namespace Mirelglow;

public enum BonusType { PER_DAY = 0, PER_DAY_CHAINED = 1, ONE_TIME = 2, REFERRAL = 3, VIP = 4 }

/// <summary>A bonus that the game can give by itself.</summary>
public abstract class Bonus(string bonusId, BonusType bonusType)
{
    public readonly string bonusId = bonusId;
    public readonly BonusType bonusType = bonusType;

    public abstract Reward? GetReward();
    public abstract Reward? GetReward(int day);

    /// <summary>Grants it.</summary>
    public abstract void Process(BonusHistoryHolder historyHolder);

    /// <summary>Puts a bonus in line for its popup.</summary>
    protected static void Announce(BonusResponse response)
    {
        Auth.loginData?.bonuses.Add(response);
        Integration.ShowGiftsAndBonusesPopup();
    }
}

/// <summary>Given once.</summary>
public sealed class OneTimeBonus(string bonusId, Reward reward) : Bonus(bonusId, BonusType.ONE_TIME)
{
    public readonly Reward reward = reward;

    public override Reward GetReward() => reward;
    public override Reward GetReward(int day) => throw new NotSupportedException($"{bonusId} has no days.");

    public override void Process(BonusHistoryHolder historyHolder)
    {
        reward.Process();
        Announce(new BonusResponse(this, reward) { isPaid = true });
    }
}

/// <summary>Another reward on each day of a row. It is paid when its calendar closes.</summary>
public sealed class ChainedBonus(string bonusId, List<Reward> rewards, int days) : Bonus(bonusId, BonusType.PER_DAY_CHAINED)
{
    public readonly List<Reward> rewards = rewards;
    public readonly int days = days;

    public override Reward? GetReward() => null;

    /// <summary>After its last day the row begins anew.</summary>
    public override Reward GetReward(int day) => rewards[Math.Max(day, 0) % rewards.Count];

    public override void Process(BonusHistoryHolder historyHolder)
    {
        int counted = historyHolder.GetHistory(bonusId)?.chainedUse ?? 0;
        var response = BonusResponse.GetAsBonusResponse(this, counted >= 1 && counted < days ? counted : 0);
        OwedBonuses.Keep([response]);
        Announce(response);
    }
}

/// <summary>Comes with each purchase of a premium account.</summary>
public sealed class VipBonus(string bonusId, Reward reward) : Bonus(bonusId, BonusType.VIP)
{
    public readonly Reward reward = reward;

    public override Reward GetReward() => reward;
    public override Reward? GetReward(int day) => null;
    public override void Process(BonusHistoryHolder historyHolder) => reward.Process();
}
