namespace Mirelglow;

/// <summary>Purchases with real money.</summary>
public static partial class Payments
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

    /// <summary>Buys a product with real money.</summary>
    public static void Purchase(PurchaseKind product) => Log.Warning("Payment service is not initialized!");
}
