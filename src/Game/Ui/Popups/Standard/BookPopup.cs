/*
 * Opens a copy of the book template with the given close action; if no copy can be made, onClose
 * isn't called.
 */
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
