/*
 * Shows a plain notice and passes onClose on to it; if TryShow answers false, that is only logged.
 */
namespace Mirelglow;

/// <summary>Says that the gold does not suffice.</summary>
public sealed class NotEnoughGoldPopup : IngamePopup
{
    public static bool PopupExists() => PopupManager.PopupExists<NotEnoughGoldPopup>();

    public static void ShowPopup(Action? onClose)
    {
        if (!PrefabLibrary.TryShow<NotEnoughGoldPopup>(onClose)) Log.Info("NotEnoughGoldPopup not found!");
    }
}
