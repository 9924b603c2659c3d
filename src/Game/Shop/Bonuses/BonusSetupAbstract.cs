namespace Mirelglow;

/// <summary>A table of bonuses.</summary>
public abstract class BonusSetupAbstract
{
    /// <summary>None for a kind that the table lacks.</summary>
    public abstract Bonus? GetBonus(BonusKind bonusKind);

    /// <summary>A present on the map; none for an unknown one.</summary>
    public abstract Bonus? GetHiddenBonus(string bonusId);

    public virtual void AddOneTimeBonus(string bonusId, RewardType rewardType, int rewardAmount) { }
    public virtual void AddOneTimeGameBonus(string bonusId, Reward reward) { }
    public virtual void RemoveOneTimeBonus(string bonusId) { }

    /// <summary>The player has tapped a present on the map.</summary>
    public virtual void HiddenBonusOnClick(string bonusId) { }
}
