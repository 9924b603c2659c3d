/*
 * Keeps one popup in Current, which ShowPopup takes from the prefab library when none is held.
 * Opening and closing it both dismiss PopupBlockedPopup too.
 */
namespace Mirelglow;

/// <summary>Waits while a browser's window for a post is open.</summary>
public sealed class WaitingForSharePopup : IngamePopup
{
    /// <summary>Kept while it exists.</summary>
    public static WaitingForSharePopup? popup => Current<WaitingForSharePopup>.Value;

    public static void ShowPopup(Action? onClose)
    {
        if ((Current<WaitingForSharePopup>.Value ??= PrefabLibrary.GetPreloadedPopup<WaitingForSharePopup>()) is not { } waiting) return;
        Log.Info("OpenShareInfoPopup popup");
        PopupBlockedPopup.popupBlockedPopup?.Close();
        // Replaced at each showing, as a kept popup would still hold the previous caller's
        // callback.
        waiting.onClose = onClose;
        waiting.StartAnimation();
    }

    public static void CloseShareInfoPopup()
    {
        popup?.Close();
        PopupBlockedPopup.popupBlockedPopup?.Close();
    }
}
