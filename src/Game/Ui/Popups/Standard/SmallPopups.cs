namespace Mirelglow;

/// <summary>A few pages to read.</summary>
public sealed class BookPopup : IngamePopup
{
    public LabelWidget? Header, ConfirmLabel;

    public static void ShowPopup(Action? onClose)
    {
        if (PrefabLibrary.GetPreloadedPopup<BookPopup>() is not { } popup) return;
        popup.onClose = onClose;
        popup.StartAnimation();
    }
}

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
