namespace Mirelglow;

/// <summary>The store has refused a payment.</summary>
public sealed class PaymentErrorPopup : IngamePopup
{
    public static void ShowPopup()
    {
        if (PopupManager.PopupExists<PaymentErrorPopup>()) PrefabLibrary.Show<PaymentErrorPopup>(null);
        else Log.Warning("Popup not found: PaymentErrorPopup");
    }
}
