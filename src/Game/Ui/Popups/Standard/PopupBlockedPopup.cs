namespace Mirelglow;

/// <summary>The system has kept the game from opening another window.</summary>
public sealed class PopupBlockedPopup : IngamePopup
{
    /// <summary>Kept while it exists.</summary>
    public static PopupBlockedPopup? popupBlockedPopup
    {
        get => Current<PopupBlockedPopup>.Value;
        private set => Current<PopupBlockedPopup>.Value = value;
    }

    public static void ShowPopup(string browser)
    {
        popupBlockedPopup ??= PrefabLibrary.GetPreloadedPopup<PopupBlockedPopup>();
        Log.Info("Blocked popup at:" + browser);
        WaitingForSharePopup.popup?.Close();
        popupBlockedPopup?.StartAnimation();
    }
}
