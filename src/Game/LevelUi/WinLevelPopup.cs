/*
 * Calls onClose at once, before ShowPopup returns, without reading the model.
 */
namespace Mirelglow;

public static class WinLevelPopup
{
    public static void ShowPopup(WinLevelModel model, Action? onClose) => onClose?.Invoke();
}
