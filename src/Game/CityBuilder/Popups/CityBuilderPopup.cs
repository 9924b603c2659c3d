namespace Mirelglow;

/// <summary>The base of the village's windows: each class brings itself as the argument.</summary>
public abstract class CityBuilderPopup<T> : IngamePopup where T : CityBuilderPopup<T>
{
    public static bool PopupExists() => PopupManager.PopupExists<T>();

    /// <summary>Opens when no other popup is shown.</summary>
    /// <param name="builder">Fills the window.</param>
    public static void ShowPopup(Action<T>? builder, Action? onClose, Pivot showPivot = Pivot.Top) => IngamePopupQueue.AddPopupQueue(() =>
    {
        if (Create(onClose) is not { } popup) return;
        popup.StartCustomAnimation(showPivot);
        builder?.Invoke(popup);
    });

    /// <summary>Opens at once.</summary>
    public static T? ShowPopup(Action? onClose)
    {
        var popup = Create(onClose);
        popup?.StartAnimation();
        return popup;
    }

    static T? Create(Action? onClose)
    {
        if (!PopupExists())
        {
            Logger.d(LogPrefixKind.CityBuilder, typeof(T).Name + " not found!");
            return null;
        }
        var popup = PrefabLibrary.GetPreloadedPopup<T>();
        if (popup == null) Logger.d(LogPrefixKind.CityBuilder, "Was unable to create popup " + typeof(T).Name);
        else popup.onClose = onClose;
        return popup;
    }
}
