namespace Mirelglow;

/// <summary>Sells gold. This game earns it by play.</summary>
public static class BuyGoldBigScreenNew
{
    public static bool PopupExists() => false;

    public static void ShowPopup(Action? onClose, Action? onConvert) => onClose?.Invoke();
}
