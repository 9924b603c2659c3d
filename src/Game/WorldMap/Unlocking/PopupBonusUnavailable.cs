namespace Mirelglow;

/// <summary>A bonus level is not open yet.</summary>
public static class PopupBonusUnavailable
{
    public static bool PopupExists() => false;

    public static void ShowPopup(Action? onClose, LevelConfigAbstract level) => onClose?.Invoke();
}
