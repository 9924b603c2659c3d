namespace Mirelglow;

public static class LevelFailedPopup
{
    public static bool PopupExists() => true;
    public static void ShowPopup(Action? onClose, LostCondition lostCondition) => onClose?.Invoke();
}
