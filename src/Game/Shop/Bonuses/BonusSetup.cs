/*
 * Holds the game's built-in bonuses in two tables: one by BonusKind for those that Bonuses gives,
 * one by id for the presents on the map. Both lookups answer null for an unknown key, and callers
 * rely on that to skip a bonus.
 */
namespace Mirelglow;

/// <summary>The bonuses of this game.</summary>
public sealed class BonusSetup : BonusSetupAbstract
{
    /// <summary>
    /// The ids are the keys of the stored histories, so a changed id starts without a history. The
    /// chain's seven entries match days: 7, the count after which Bonuses.MoveOn starts again at 1.
    /// </summary>
    readonly Dictionary<BonusKind, Bonus> bonuses = new()
    {
        [BonusKind.VipBonusRubies] = new VipBonus("vipBonusRubies", new Reward(RewardType.RUBIES, 100)),
        [BonusKind.ChainedBonus] = new ChainedBonus("chainedBonus",
        [
            new(SpellKind.Shuffle, 1),
            new(SpellKind.Joker, 1),
            new(SpellKind.Mega, 1),
            new(RewardType.UNLIMITED_LIVES, 2),
            new(SpellKind.Killer, 1),
            new(SpellKind.Shuffle, 1),
            new(1, [new(RewardType.RUBIES, 30), new(SpellKind.Killer, 1), new(SpellKind.Mega, 3)]),
        ], days: 7),
        [BonusKind.RegistrationBonus] = new OneTimeBonus("registrationBonus", new Reward(RewardType.RUBIES, 10)),
    };

    /// <summary>
    /// An id given twice would make ToDictionary throw while the object is being built.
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

    public override Bonus? GetBonus(BonusKind bonusKind) => bonuses.GetValueOrDefault(bonusKind);
    public override Bonus? GetHiddenBonus(string bonusId) => hiddenBonuses.GetValueOrDefault(bonusId);
}
