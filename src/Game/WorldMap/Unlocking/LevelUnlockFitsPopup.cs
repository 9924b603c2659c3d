namespace Mirelglow;

/// <summary>A locked level can be opened now.</summary>
public static class LevelUnlockFitsPopup
{
    public static bool PopupExists() => false;

    public static void ShowPopup(LevelConfigAbstract level, Action? onClose) => onClose?.Invoke();
}
