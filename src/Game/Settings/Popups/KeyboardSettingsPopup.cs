namespace Mirelglow;

/// <summary>Tells what the keys do.</summary>
public sealed class KeyboardSettingsPopup : IngamePopup
{
    public static bool PopupExists() => PopupManager.PopupExists<KeyboardSettingsPopup>();

    public static void ShowPopup()
    {
        if (PopupExists()) PrefabLibrary.GetPreloadedPopup<KeyboardSettingsPopup>()?.StartAnimation();
        else Log.Error("KeyboardSettingsPopup not found!");
    }
}
