namespace Mirelglow;

/// <summary>Purchases with real money.</summary>
public static class Payments
{
    public static bool PaymentServiceExists() => The.paymentService != null;
}
