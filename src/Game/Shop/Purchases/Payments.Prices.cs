namespace Mirelglow;

// What products cost and give. Prices and offers change while the game runs, so nothing here is kept.
public static partial class Payments
{
    /// <summary>The rubies of a product that is charged: during a sale, those of the product that it stands for.</summary>
    public static int GetItemValue(PurchaseKind product)
    {
        if (Entry(product, "Item Value") is not { } own) return 0;
        if (Integration.customPrices.Find(price => price.targetProductId == product && price.Active) is { } custom)
        {
            Log.Info($"Item value custom price: {product} -> {custom.originProductId}");
            return OwnValue(custom.originProductId);
        }
        if (SpecialSaleManager.ActiveOffer() is not { } offer || offer.targetProductId != product) return own.GetValue();
        Log.Info($"Item value special offer price: {product} -> {offer.originProductId}");
        return OwnValue(offer.originProductId);
    }

    /// <summary>Whatever is sold under its price.</summary>
    internal static int OwnValue(PurchaseKind product) => Entry(product, "Item Value")?.GetValue() ?? 0;

    public static int GetItemBaseValue(PurchaseKind product) => Entry(product, "Base Ruby Value")?.baseRubies ?? 0;
    public static int GetItemBonusValue(PurchaseKind product) => Entry(product, "Bonus Ruby Value")?.bonusRubies ?? 0;

    /// <summary>Per cent.</summary>
    public static int GetItemDiscount(PurchaseKind product) => Entry(product, "discount Value")?.discount ?? 0;

    static ItemPrice? Entry(PurchaseKind product, string wanted)
    {
        if (The.partnerSetup.currentPartnerConfig.prices.TryGetValue(product, out var item)) return item;
        Log.Warning($"Unable to find currentParter config price for {product} while getting {wanted}");
        return null;
    }

    /// <summary>In the partner's own currency; 0 for what it doesn't sell.</summary>
    public static float GetItemPriceFloat(PurchaseKind product)
    {
        if (The.partnerSetup.currentPartnerConfig.prices.TryGetValue(product, out var item)) return item.price;
        Log.Warning($"No price for: {product} Partner:{The.partnerSetup.partner}");
        return 0;
    }

    public static string GetItemPrice(PurchaseKind product) => Service("item price " + product)?.GetItemPrice(product) ?? "";
    public static float GetItemPriceReal(PurchaseKind product) => Service("item price " + product)?.GetItemPriceReal(product) ?? 1;

    /// <summary>As the store writes it; the bare number where the store has no words for it.</summary>
    public static string GetItemPriceLocalized(PurchaseKind product)
    {
        if (Service("item price " + product) is not { } service) return "";
        return service.GetItemPriceLocalized(product) is { Length: > 0 } text
            ? text
            : Numbers.Write(GetItemPriceFloat(product), decimals: 2);
    }

    /// <summary>Any sum, written like the prices of the store.</summary>
    public static string WritePrice(float amount) => Service("a written price")?.WritePrice(amount) ?? "";

    public static string GetCurrencySymbol() => Service("GetCurrencySymbol")?.GetCurrencySymbol() ?? "";
    public static string GetClientSystemUid() => Service("ClientSystemUid")?.GetClientId() ?? "";

    /// <summary>A sprite's name; empty when the partner has none.</summary>
    public static string GetPartnerCurrencyIcon() => The.partnerSetup.currentPartnerConfig.partnerCurrencyIcon;

    static AbstractPaymentService? Service(string wanted)
    {
        if (PaymentServiceExists()) return The.paymentService;
        Log.Info("Payment Service is null => while getting " + wanted);
        return null;
    }

    /// <summary>What bought rubies come to for the owner of the artifact that multiplies them.</summary>
    public static int ApplyRubyMultiplier(int amount)
    {
        if (The.progress == null) Log.Info("No progress!!!");
        else if (ProgressLogic.HasArtifact(ArtifactKind.RubyMultiplier))
        {
            // An artifact without a level must not turn a purchase into nothing.
            if (ProgressLogic.GetArtifact(ArtifactKind.RubyMultiplier) is { } artifact) return amount * Math.Max(1, artifact.Level);
            Log.Info("Artifact is null !");
        }
        return amount;
    }
}
