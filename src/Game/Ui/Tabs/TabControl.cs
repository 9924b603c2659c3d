/*
 * Decides which tabs are visible and which is open, and keeps depths and header in line with that.
 * InitTabs and SetActiveTab lead to SetActiveTabForced, which sets every tab's toggle; the tab
 * then reports through Change to OnChange, which calls SetDepths. activeTabType is the wanted tab,
 * while SetDepths goes by the toggles.
 */
namespace Mirelglow;

/// <summary>A strip of tabs: which are there, which one is open, and the header above it.</summary>
public class TabControl : Component
{
    public LabelWidget? headerLabel;
    public TabType activeTabType = TabType.Ruby;
    /// <summary>In the order of their objects' names.</summary>
    public List<TabObject> tabs = [];
    /// <summary>The open tab lies in front of it, the others behind.</summary>
    public Widget? tabBackground;
    public bool showAllTabsEverywhere;

    protected override void OnCreated()
    {
        ClearTabs();
        if (tabs.Count == 0) Log.Error("Tab Control for empty tabs", this);
    }

    protected override void OnSceneStart() => InitTabs();

    public void InitTabs()
    {
        SetDepths();
        SetActiveTabForced();
    }

    protected virtual void ClearTabs()
    {
        // Empty entries must go first, as the sorting reads each tab's Name.
        tabs.RemoveAll(tab => tab == null);
        tabs.Sort(static (a, b) => string.CompareOrdinal(a.Name, b.Name));
    }

    public void AddTab(TabObject tab)
    {
        ClearTabs();
        // A tab whose object is already listed is not added twice. A new one stands last until
        // ClearTabs sorts again.
        if (!tabs.Exists(other => other.Owner == tab.Owner)) tabs.Add(tab);
    }

    public void SetDepths()
    {
        int depth = tabBackground.Alive()?.Depth ?? 0;
        for (int i = 0; i < tabs.Count; i++)
        {
            bool isActive = tabs[i].IsActive();
            // With the background at 10, the open tab gets 11 and the others 9, 8, 7 and so on by
            // their index.
            tabs[i].SetDepth(isActive ? depth + 1 : depth - 1 - i, isActive);
            if (isActive) SetHeader(tabs[i].GetTabType());
        }
    }

    void SetActiveTabForced()
    {
        // A copy, because SetTabControl calls AddTab, which sorts the list and may change it
        // during the loop.
        foreach (var tab in tabs.ToArray())
        {
            tab.SetTabControl(this);
            // A tab that is not shown is never opened, even if its type is the active one.
            bool isShown = showAllTabsEverywhere || IsAvailable(tab), isActive = isShown && tab.TabExists(activeTabType);
            if (isShown) tab.Show();
            tab.SetActiveForced(isActive);
            if (isActive) SetHeader(activeTabType);
            if (!isShown) tab.Hide();
        }
    }

    protected virtual bool IsAvailable(TabObject tab) => tab.IsTabAvailable();

    void SetHeader(TabType type) => headerLabel?.Text = Localization.Get(HeaderKey(type));

    protected virtual string HeaderKey(TabType type) => type switch
    {
        TabType.Spells => "BuyPanelHeaderSpell",
        TabType.Lives => "BuyPanelHeaderLives",
        _ => "BuyPanelHeader",
    };

    /// <summary>The player has chosen a tab.</summary>
    public virtual void OnChange(TabObject tab)
    {
        PopupManager.FirePopupOpenEvent(EnumText.Name(tab.GetTabType()));
        SetDepths();
    }

    public virtual void SetActiveTab(TabType tabType)
    {
        activeTabType = tabType;
        Log.Info("Setting active type: " + EnumText.Name(tabType));
        SetActiveTabForced();
        // Comes last, so the header names the chosen type even if no visible tab has it or
        // SetDepths wrote another one meanwhile.
        SetHeader(tabType);
    }

    public virtual bool TabExists(TabType type) => tabs.Exists(tab => tab != null && tab.TabExists(type) && tab.IsTabAvailable());
}
