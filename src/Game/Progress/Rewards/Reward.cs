namespace Mirelglow;

/// <summary>An amount of one thing that the game hands to the player.</summary>
public sealed class Reward : IRecord
{
    [Json] public RewardType rewardType;
    /// <summary>Hours for unlimited lives; 0 for as long as a subscription or an account lasts.</summary>
    [Json] public float amount;
    /// <summary>None in a booster reward: a random one.</summary>
    [Json] public SpellKind boosterType;
    [Json] public ArtifactKind artifactKind;
    /// <summary>A pack's members, as <see cref="RewardHelper.Serialize"/> writes them.</summary>
    [Json(KeptWhenMissing = true)] public string? additionalRewards;
    [Json] public CollectibleKind collectible;

    public Reward() { }

    public Reward(RewardType rewardType, float amount, SpellKind boosterType, ArtifactKind artifactKind, string? additionalRewards)
    {
        this.rewardType = rewardType;
        this.amount = amount;
        this.boosterType = boosterType;
        this.artifactKind = artifactKind;
        this.additionalRewards = additionalRewards;
    }

    public Reward(RewardType rewardType, float amount) => (this.rewardType, this.amount) = (rewardType, amount);
    public Reward(CollectibleKind collectible, float amount) : this(RewardType.COLLECTABLE, amount) => this.collectible = collectible;
    public Reward(SpellKind boosterType, float amount) : this(RewardType.BOOSTER, amount) => this.boosterType = boosterType;
    public Reward(ArtifactKind artifactKind) : this(RewardType.ITEM, 1) => this.artifactKind = artifactKind;

    /// <summary>A pack.</summary>
    public Reward(float amount, IEnumerable<Reward> members) : this(RewardType.REWARDSPACK, amount) =>
        additionalRewards = RewardHelper.Serialize(members);

    public SpellKind GetSpellKind() => rewardType == RewardType.BOOSTER ? boosterType : SpellKind.None;
    public ArtifactKind GetArtifactKind() => rewardType == RewardType.ITEM ? artifactKind : ArtifactKind.None;
    public float GetHours() => rewardType == RewardType.UNLIMITED_LIVES ? amount : 0;
    public List<Reward> GetRewardsArray() => rewardType == RewardType.REWARDSPACK ? RewardHelper.Unserialize(additionalRewards) : [];

    /// <summary>Hands it to the player, and answers what was really given.</summary>
    public Reward Process(TransactionType transactionType = TransactionType.BonusIncome) => RewardHelper.Process(this, transactionType);

    public override string ToString()
    {
        string detail = rewardType switch
        {
            RewardType.BOOSTER => $"{boosterType} ",
            RewardType.ITEM => $"{artifactKind} ",
            RewardType.REWARDSPACK => $"{additionalRewards} ",
            _ => "",
        };
        return FormattableString.Invariant($"Reward-{rewardType}({detail}x{amount})");
    }
}
