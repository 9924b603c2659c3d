namespace Mirelglow;

/// <summary>What a locked level asks for. Without its template nothing is shown.</summary>
public static class LevelUnlockPopup
{
    public static bool PopupExists() => false;

    public static void ShowPopup(LevelConfigAbstract level, Action? onCheckBuy, Action? onClose, bool forced) => onClose?.Invoke();
}
