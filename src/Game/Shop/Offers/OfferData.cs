namespace Mirelglow;

/// <summary>One of the things that a sale may offer.</summary>
[MissingTextsAreNone]
public sealed class OfferData : IRecord
{
    /// <summary>Its weight among the offers of its sale.</summary>
    [Json] public int chance;
    /// <summary>The product that is shown and handed over, and the one that the store charges for it.</summary>
    [Json] public PurchaseKind originProductId, targetProductId;
    /// <summary>Given in place of the product's rubies.</summary>
    [Json] public List<Reward>? rewards;
    [Json] public string? imageUrl;
    /// <summary>What has come from <see cref="imageUrl"/>.</summary>
    public Texture? Image;

    string Goods => RewardHelper.Serialize((rewards ?? []).OfType<Reward>());

    public bool IsSameAs(OfferData other) =>
        (originProductId, targetProductId, Goods) == (other.originProductId, other.targetProductId, other.Goods);
}
