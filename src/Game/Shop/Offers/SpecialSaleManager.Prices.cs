namespace Mirelglow;

// What an offer costs, and what its goods would cost at the rate of the smallest pack.
public sealed partial class SpecialSaleManager
{
    public static string GetOfferPriceLocalized(OfferData offer) => Payments.GetItemPriceLocalized(offer.targetProductId);
    public static int GetOfferValue(OfferData offer) => Payments.OwnValue(offer.originProductId);

    /// <summary>The first of the products with the fewest rubies; false when none has any.</summary>
    public static bool GetLowestProduct(out PurchaseKind product, out ItemPrice? price)
    {
        (product, price) = (PurchaseKind.None, null);
        foreach (var (kind, entry) in The.partnerSetup.currentPartnerConfig.prices)
            if (entry.GetValue() != 0 && (price == null || entry.GetValue() < price.GetValue())) (product, price) = (kind, entry);
        return price != null;
    }

    static float UsualPricePerRuby =>
        GetLowestProduct(out var product, out var price) ? Payments.GetItemPriceReal(product) / price!.GetValue() : 0;

    public static float GetOfferOriginalPrice(OfferData offer) => UsualPricePerRuby * GetOfferValue(offer);

    public static string GetOfferOriginalPriceLocalized(OfferData offer) => Payments.WritePrice(GetOfferOriginalPrice(offer));

    /// <summary>Per cent; 0 where there is nothing to compare.</summary>
    public static int GetOfferDiscount(OfferData offer)
    {
        float usual = UsualPricePerRuby;
        int value = GetOfferValue(offer);
        return usual == 0 || value == 0 ? 0 : (int)((usual - Payments.GetItemPriceReal(offer.targetProductId) / value) / usual * 100);
    }
}
