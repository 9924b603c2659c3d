namespace Mirelglow;

/// <summary>Purchases with real money.</summary>
public static class Payments
{
    public static void CreatePaymentService(SceneObject holder) => The.paymentService = PaymentSystemFactory.CreatePaymentService(holder);
    public static bool PaymentServiceExists() => The.paymentService != null;

    /// <summary>Buys a product with real money.</summary>
    public static void Purchase(PurchaseKind product) => Log.Warning("Payment service is not initialized!");
}
