namespace Mirelglow;

/// <summary>A bonus level can be opened now.</summary>
public static class PopupBonusUnlockFits
{
    public static bool PopupExists() => false;

    public static void ShowPopup(LevelConfigAbstract level, Action? onClose) => onClose?.Invoke();
}
