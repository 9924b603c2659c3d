namespace Mirelglow;

/// <summary>
/// A product as the player sees it: what it gives, what is charged for it, and the offer that it belongs to. The shop shows it,
/// the store charges it and gives it back as the receipt, so a price or a sale that ends meanwhile changes nothing.
/// </summary>
public sealed class Order : IRecord, IAfterReading
{
    /// <summary>Each payment has its own.</summary>
    [Json] public string id = "";
    /// <summary>The one that the player chose, and gets.</summary>
    [Json] public PurchaseKind chosen;
    /// <summary>The one that is charged. Several products may be sold at the price of one.</summary>
    [Json] public PurchaseKind product;
    [Json] public int rubies;
    [Json] public OfferData? offer;

    /// <summary>A new start forgets it.</summary>
    public Action? whenPaid;

    /// <summary>The offer's rewards take the place of the product's own goods.</summary>
    public bool IsBundle => offer is { rewards.Count: > 0 };

    /// <summary>And nothing else.</summary>
    public bool IsRubies => Goods.Count == 0;

    public string Price => Payments.GetItemPriceLocalized(product);

    /// <summary>What it gives, one by one; none for a plain pack of rubies.</summary>
    public List<Reward> Goods => IsBundle ? [.. offer!.rewards!.OfType<Reward>()]
        : Payments.HoursOfLives(chosen) is > 0 and int hours ? [new(RewardType.UNLIMITED_LIVES, hours)]
        : chosen switch
        {
            PurchaseKind.vip_subscription_weekly or PurchaseKind.vip_subscription_monthly =>
                [new(RewardType.RUBIES, rubies), new(RewardType.UNLIMITED_LIVES, 0)],
            PurchaseKind.premium_account or PurchaseKind.premium_account_subscription => [new(RewardType.UNLIMITED_LIVES, 0)],
            PurchaseKind.no_ads => [new(RewardType.NOADS, 0)],
            _ => [],
        };

    /// <summary>What the shop sells now under this product. A price of the operator's own comes before an offer.</summary>
    public static Order For(PurchaseKind chosen) =>
        Integration.customPrices.Find(price => price.originProductId == chosen && price.Active) is { } custom
            ? Of(chosen, custom.targetProductId)
        : SpecialSaleManager.ActiveOffer() is { } offer && offer.originProductId == chosen ? Of(offer)
        : Of(chosen, charged: chosen);

    public static Order Of(OfferData offer) => Of(offer.originProductId, offer.targetProductId, offer);

    public static Order Of(PurchaseKind chosen, PurchaseKind charged, OfferData? offer = null) =>
        new() { chosen = chosen, product = charged, rubies = Payments.OwnValue(chosen), offer = offer };

    /// <summary>What it gives, as the shop's picture and in words.</summary>
    public (string Picture, string Words) Describe()
    {
        if (IsBundle) return ("shop-bundle", Localization.Get("ProductBundle"));
        if (Payments.HoursOfLives(chosen) is > 0 and int hours) return ("shop-unlimited", BuyUnlimitedLivesButton.Describe(hours));
        return chosen switch
        {
            PurchaseKind.vip_subscription_weekly => ("shop-vip", Localization.Get("ProductVipWeek")),
            PurchaseKind.vip_subscription_monthly => ("shop-vip", Localization.Get("ProductVipMonth")),
            PurchaseKind.premium_account or PurchaseKind.premium_account_subscription => ("shop-vip", Localization.Get("ProductVip")),
            PurchaseKind.no_ads => ("shop-no-ads", Localization.Get("NoAdsReward")),
            _ => (BuyScreenButton.PictureOf(rubies), $"{Payments.ApplyRubyMultiplier(rubies)} [ruby]"),
        };
    }

    // Receipts of earlier versions name only what was charged.
    public void OnDeserialized()
    {
        if (chosen == PurchaseKind.None) chosen = product;
    }
}
