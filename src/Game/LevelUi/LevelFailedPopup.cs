/*
 * Shows nothing and runs the close action at once.
 */
namespace Mirelglow;

public static class LevelFailedPopup
{
    public static void ShowPopup(Action? onClose, LostCondition lostCondition) => onClose?.Invoke();
}
