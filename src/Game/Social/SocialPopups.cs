namespace Mirelglow;

static class SocialPopups
{
    /// <summary>Takes a fresh popup of the class, fills it and opens it.</summary>
    public static void Show<T>(Action? onClose, Action<T>? fill = null) where T : IngamePopupGeneral
    {
        if (PrefabLibrary.GetPreloadedPopup<T>() is not { } popup) return;
        fill?.Invoke(popup);
        popup.onClose = onClose;
        popup.StartAnimation();
    }
}
