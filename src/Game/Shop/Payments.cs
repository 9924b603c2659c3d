namespace Mirelglow;

/// <summary>Purchases with real money.</summary>
public static class Payments
{
    public static void CreatePaymentService(SceneObject holder)
    {
        The.paymentService = PaymentSystemFactory.CreatePaymentService(holder);
        The.paymentService?.ParseParams("");
    }

    /// <summary>Begins its login. The game goes on when that fails.</summary>
    public static void InitPaymentService()
    {
        try
        {
            The.paymentService?.Init("");
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }

    public static bool PaymentServiceExists() => The.paymentService != null;

    /// <summary>In the partner's own currency; 0 for what it doesn't sell.</summary>
    public static float GetItemPriceFloat(PurchaseKind product)
    {
        if (The.partnerSetup.currentPartnerConfig.prices.TryGetValue(product, out var item)) return item.price;
        Log.Warning($"No price for: {product} Partner:{The.partnerSetup.partner}");
        return 0;
    }

    /// <summary>Not built yet: the bare number, without its currency.</summary>
    public static string GetItemPrice(PurchaseKind product) => FormattableString.Invariant($"{GetItemPriceFloat(product):0.00}");

    /// <summary>Buys a product with real money.</summary>
    public static void Purchase(PurchaseKind product) => Log.Warning("Payment service is not initialized!");
}
