namespace Mirelglow;

/// <summary>A popup with a picture and a few words. Until the popups exist it only says so.</summary>
public static class SmallItemPopup
{
    public static void ShowPopup(Icons icon, string header, Action? onClose) => ShowPopup(IconsHelper.Get(icon, IconSize.Big), header, onClose);

    public static void ShowPopup(string sprite, string header, Action? onClose)
    {
        Log.Warning("Popup not found: " + header);
        onClose?.Invoke();
    }

    public static void ShowPopup(string sprite, string header, string description, string confirmLabel, Action? onConfirm, string closeLabel, Action? onClose) =>
        ShowPopup(sprite, header, onClose);
}
