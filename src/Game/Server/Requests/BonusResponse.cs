namespace Mirelglow;

/// <summary>A bonus to show and to grant: from the server, or made from a reward.</summary>
[MissingTextsAreNone]
public sealed class BonusResponse : RequestDecoder<BonusResponse>
{
    [Json] public BonusType bonusType;
    [Json] public RewardType rewardType;
    [Json] public bool completed;
    /// <summary>Hours for unlimited lives.</summary>
    [Json] public float amount;
    /// <summary>The booster, the artifact, or the list of a pack.</summary>
    [Json] public string? name;
    /// <summary>From 0.</summary>
    [Json] public int day;
    /// <summary>The calendar that it belongs to, if any.</summary>
    [Json] public DailyBonusConfig? config;
    /// <summary>Tells a bonus that the server offers again from a second one of the same kind.</summary>
    [Json] public string? id;
    /// <summary>The player has it already: its popup only tells so.</summary>
    public bool isPaid;

    /// <summary>Not so a discount, a collectible, or a booster or artifact of a later version.</summary>
    public bool CanBeGranted => rewardType switch
    {
        RewardType.DISCOUNT or RewardType.COLLECTABLE => false,
        RewardType.BOOSTER => Enum.TryParse<SpellKind>(name, ignoreCase: true, out _),
        RewardType.ITEM => Enum.TryParse<ArtifactKind>(name, ignoreCase: true, out _),
        _ => true,
    };

    public BonusResponse() { }

    public BonusResponse(Reward reward) : this(new OneTimeBonus("", reward), reward) { }

    public BonusResponse(Bonus bonus, Reward reward, int day = 0)
    {
        amount = reward.amount;
        completed = true;
        bonusType = bonus.bonusType;
        rewardType = reward.rewardType;
        name = reward.rewardType switch
        {
            RewardType.REWARDSPACK => reward.additionalRewards,
            RewardType.BOOSTER => EnumText.Name(reward.boosterType),
            RewardType.ITEM => EnumText.Name(reward.artifactKind),
            _ => null,
        };
        this.day = day;
    }

    public static BonusResponse GetAsBonusResponse(Bonus bonus) =>
        new(bonus, bonus.GetReward() ?? throw new NotImplementedException($"Bonus{bonus.bonusId} cannot be converted to BonusResponse"));

    public static BonusResponse GetAsBonusResponse(Bonus bonus, int day) =>
        new(bonus,
            bonus.GetReward(day)
                ?? throw new NotImplementedException($"Bonus{bonus.bonusId} cannot be converted to BonusResponse for day {day}"), day);

    public List<Reward> GetRewardsArray() => rewardType == RewardType.REWARDSPACK
        ? RewardHelper.Unserialize(name)
        : [new Reward(rewardType, amount, GetSpellKind(), GetArtifactKind(), name)];

    /// <summary>Throws when the name is no booster.</summary>
    public SpellKind GetSpellKind() =>
        rewardType == RewardType.BOOSTER ? Enum.Parse<SpellKind>(name ?? "", ignoreCase: true) : SpellKind.None;

    /// <summary>Throws when the name is no artifact.</summary>
    public ArtifactKind GetArtifactKind() =>
        rewardType == RewardType.ITEM ? Enum.Parse<ArtifactKind>(name ?? "", ignoreCase: true) : ArtifactKind.None;

    public float GetHours() => rewardType == RewardType.UNLIMITED_LIVES ? amount : 0;

    public override string ToString() =>
        $"BonusType: {bonusType}, RewardType: {rewardType}, Completed: {completed}, Amount: {amount}, Name: {name}, Day: {day}";
}
