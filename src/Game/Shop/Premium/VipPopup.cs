namespace Mirelglow;

/// <summary>Sells a premium account.</summary>
public static class VipPopup
{
    public static bool PopupExists() => false;

    public static void ShowPopup(Action? onClose) => onClose?.Invoke();
}
