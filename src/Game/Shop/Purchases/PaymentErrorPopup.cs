namespace Mirelglow;

/// <summary>The store has refused a payment.</summary>
public sealed class PaymentErrorPopup : IngamePopup
{
    public static void ShowPopup()
    {
        if (!PrefabLibrary.TryShow<PaymentErrorPopup>(null)) Log.Warning("Popup not found: PaymentErrorPopup");
    }
}
