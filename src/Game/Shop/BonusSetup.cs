/*
 * Holds the fixed list of one-time presents and finds one by its id; it only looks up, and
 * granting the reward or remembering that it was given is left to the caller.
 */
namespace Mirelglow;

/// <summary>A table of bonuses.</summary>
public abstract class BonusSetupAbstract
{
    /// <summary>A present on the map; none for an unknown one.</summary>
    public abstract Bonus? GetHiddenBonus(string bonusId);
}

/// <summary>The bonuses of this game.</summary>
public sealed class BonusSetup : BonusSetupAbstract
{
    /// <summary>
    /// Keyed by each bonus's own id, so a repeated id makes ToDictionary throw as the setup is
    /// constructed.
    /// </summary>
    readonly Dictionary<string, Bonus> hiddenBonuses = new OneTimeBonus[]
    {
        new("BonusLevel10", new Reward(RewardType.RUBIES, 5)),
        new("BonusLevel25", new Reward(SpellKind.Shuffle, 1)),
        new("BonusLevel50", new Reward(SpellKind.Killer, 1)),
        new("BonusLevel75", new Reward(SpellKind.Joker, 1)),
        new("BonusLevel100", new Reward(RewardType.RUBIES, 10)),
        new("BonusLevel125", new Reward(SpellKind.Mega, 1)),
        new("BonusLevel150", new Reward(RewardType.RUBIES, 15)),
        new("BonusLevel175", new Reward(SpellKind.Joker, 1)),
        new("BonusLevel200", new Reward(RewardType.RUBIES, 20)),
    }.ToDictionary(bonus => bonus.bonusId, Bonus (bonus) => bonus);

    /// <summary>
    /// The id must match exactly, case included: "BonusLevel25" gives one Shuffle, "BonusLevel30"
    /// gives null.
    /// </summary>
    public override Bonus? GetHiddenBonus(string bonusId) => hiddenBonuses.GetValueOrDefault(bonusId);
}
