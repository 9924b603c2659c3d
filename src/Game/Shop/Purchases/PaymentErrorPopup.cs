namespace Mirelglow;

/// <summary>The player has declined, or the store has: nothing was bought.</summary>
public sealed class PaymentErrorPopup : IngamePopup
{
    public static void ShowPopup()
    {
        if (!PrefabLibrary.TryShow<PaymentErrorPopup>(null)) Log.Warning("Popup not found: PaymentErrorPopup");
    }
}
