namespace Mirelglow;

/// <summary>Sells a premium account to players who see advertisements.</summary>
public static class PremiumPopup
{
    public static bool PopupExists() => false;

    public static void ShowPopup(Action? onClose) => onClose?.Invoke();
}
