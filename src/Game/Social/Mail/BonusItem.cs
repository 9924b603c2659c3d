namespace Mirelglow;

/// <summary>One reward of a message. Its words come from the server and may name nothing that this version knows.</summary>
public sealed class BonusItem : IRecord
{
    /// <summary>A <see cref="RewardType"/>, or for a plain gift its <see cref="GiftType"/>.</summary>
    [Json] public string? type;
    /// <summary>The booster, the artifact, or the list of a pack.</summary>
    [Json] public string? item;
    /// <summary>Hours for unlimited lives.</summary>
    [Json] public float amount;

    public RewardType GetRewardType() => Enum.Parse<RewardType>(type ?? "");

    public SpellKind GetSpellKind() =>
        type == nameof(RewardType.BOOSTER) ? Enum.Parse<SpellKind>(item ?? "", ignoreCase: true) : SpellKind.None;

    public ArtifactKind GetArtifactKind() =>
        type == nameof(RewardType.ITEM) ? Enum.Parse<ArtifactKind>(item ?? "", ignoreCase: true) : ArtifactKind.None;

    public float GetHours() => type == nameof(RewardType.UNLIMITED_LIVES) ? amount : 0;
    public List<Reward> GetRewardsArray() => type == nameof(RewardType.REWARDSPACK) ? RewardHelper.Unserialize(item) : [];

    /// <summary>Gives it to the player. None when it names something unknown.</summary>
    public Reward? TryProcess(TransactionType transactionType)
    {
        try
        {
            return RewardHelper.Process(GetRewardType(), transactionType, amount, GetSpellKind(),
                GetArtifactKind(), GetHours(), GetRewardsArray());
        }
        catch (ArgumentException)
        {
            return null;
        }
    }

    public override string ToString() => $"Type: {type} Item: {item} Amount: {amount}";
}
