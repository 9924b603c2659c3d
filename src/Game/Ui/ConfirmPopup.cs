namespace Mirelglow;

/// <summary>A question. Until the popups exist it only says so.</summary>
public static class ConfirmPopup
{
    public static void ShowPopup(string header, Action? onClose) => ShowPopup(header, "", null, onClose);

    public static void ShowPopup(string header, string secondButton, Action? onSecondButton, Action? onClose)
    {
        Log.Warning("Popup not found: " + header);
        onClose?.Invoke();
    }
}
