namespace Mirelglow;

/// <summary>Our template has no page for Tab2 and Tab6.</summary>
public enum CustomPopupTab
{
    None = 0,
    /// <summary>A spell was cast.</summary>
    Tab1 = 1,
    Tab2 = 2,
    /// <summary>A reward in a chest.</summary>
    Tab3 = 3,
    /// <summary>A thing of the map flies to its counter.</summary>
    Tab4 = 4,
    /// <summary>The feast at the story's end.</summary>
    Tab5 = 5,
    Tab6 = 6,
    /// <summary>What a video has earned.</summary>
    Tab7 = 7,
}

/// <summary>One page of a <see cref="CustomContentPopup"/>.</summary>
public sealed class CustomContentPopupTab : Component
{
    public CustomPopupTab tab;
    public Button? closeButton;
}

/// <summary>Shows one of its pages, for a while or until it is closed.</summary>
public sealed class CustomContentPopup : IngamePopup
{
    /// <summary>Milliseconds.</summary>
    public int closeTimeout = 2000;
    public CustomPopupTab defaultTab;
    public List<CustomContentPopupTab> tabs = [];

    public override bool AutofocusSetFromCode() => true;
    public static bool PopupExists() => PopupManager.PopupExists<CustomContentPopup>();

    /// <summary>Whether the template has such a page.</summary>
    public static bool CustomPopupExists(CustomPopupTab defaultTab)
    {
        if (PopupManager.GetPopup(typeof(CustomContentPopup), 0, false, "") is not CustomContentPopup template
            || template.GetTab(defaultTab) == null)
            return false;
        Log.Info($"Custom popup with tab: {defaultTab} exists");
        return true;
    }

    /// <param name="timeOut">Milliseconds until it closes by itself; 0 for never.</param>
    /// <returns>None when there is no such page; nothing opens then.</returns>
    public static CustomContentPopup? ShowPopup(CustomPopupTab tab, int timeOut, Action? onClose, bool instant)
    {
        if (!PopupExists() || !CustomPopupExists(tab) || PrefabLibrary.GetPreloadedPopup<CustomContentPopup>() is not { } popup)
        {
            onClose?.Invoke();
            return null;
        }
        popup.onClose = onClose;
        popup.defaultTab = tab;
        popup.closeTimeout = timeOut;
        popup.Init();
        if (instant) popup.StartInstantAnimation();
        else popup.StartAnimation();
        if (timeOut > 0) UIUtils.SetTimeout(popup.SlideOut, timeOut, "CustomCharPopupAutoclose");
        return popup;
    }

    /// <summary>Opens a page, and answers the part of it that the caller fills; none when there is no such page.</summary>
    /// <param name="timeOut">Milliseconds until it closes by itself; 0 for never.</param>
    public static T? ShowPage<T>(CustomPopupTab tab, bool instant, Action? onClose = null, int timeOut = 0) where T : Component =>
        ShowPopup(tab, timeOut, onClose, instant)?.GetTab(tab)?.InChildren<T>(inactiveToo: true);

    public bool Init()
    {
        bool found = false;
        foreach (var page in tabs)
        {
            bool isShown = page.tab == defaultTab;
            page.Owner.Active = isShown;
            found |= isShown;
            if (!isShown || page.closeButton == null) continue;
            page.closeButton.OnClick.Set(SlideOut);
            SetOnEscapeAction(SlideOut);
            SetAutoFocusButton(page.closeButton.Owner);
        }
        return found;
    }

    void SlideOut()
    {
        if (IsActiveForMove()) SlowHide(true, Pivot.Top);
    }

    public CustomContentPopupTab? GetTab(CustomPopupTab tab) => tabs.Find(page => page.tab == tab);

    /// <summary>Without motion.</summary>
    public override void Close() => InstantHide(true);
}
