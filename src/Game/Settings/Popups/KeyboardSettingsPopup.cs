/*
 * Shows the popup that explains the keys; if it cannot be shown, an error is logged and nothing
 * opens.
 */
namespace Mirelglow;

/// <summary>Tells what the keys do.</summary>
public sealed class KeyboardSettingsPopup : IngamePopup
{
    public static bool PopupExists() => PopupManager.PopupExists<KeyboardSettingsPopup>();

    public static void ShowPopup()
    {
        if (!PrefabLibrary.TryShow<KeyboardSettingsPopup>(null)) Log.Error("KeyboardSettingsPopup not found!");
    }
}
