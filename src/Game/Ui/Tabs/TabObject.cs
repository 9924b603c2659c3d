/*
 * Ties a tab's toggle, picture and page together and carries out what its TabControl decides.
 * Activate asks the control to open this type, and Change reports the toggle to it. The control
 * answers through SetActiveForced for the toggle and SetDepth for the picture and the page.
 */
namespace Mirelglow;

/// <summary>One tab of a <see cref="TabControl"/> and its page.</summary>
public sealed class TabObject : Component
{
    public TabControl? tabControl;
    public Button? tabButton;
    public SpriteWidget? uiSprite;
    public Toggle? toggle;
    /// <summary>The page.</summary>
    public SceneObject? tabContents;
    [SpriteRef] public string enabledSpriteName = "tab", disabledSpriteName = "tab-passive";
    public TabType tabType;

    protected override void OnCreated() => CheckComponents();

    /// <summary>
    /// Fills only what is not assigned yet. SetActiveForced and SetDepth call it too, so they need
    /// not wait for OnCreated.
    /// </summary>
    public void CheckComponents()
    {
        tabButton ??= Get<Button>();
        uiSprite ??= Get<SpriteWidget>();
        toggle ??= Get<Toggle>();
    }

    public void SetTabControl(TabControl tabControl1)
    {
        tabControl = tabControl1;
        tabControl1.AddTab(this);
    }

    public void Activate() => tabControl.Alive()?.SetActiveTab(tabType);

    /// <summary>For the toggle's change.</summary>
    public void Change()
    {
        if (GuiBase.IsUIInputAllowedForElement(EnumText.Name(tabType))) tabControl.Alive()?.OnChange(this);
    }

    /// <summary>
    /// A tab without a toggle counts as closed.
    /// </summary>
    public bool IsActive() => toggle.Alive() is { Value: true };

    public void SetActiveForced(bool newActiveState)
    {
        CheckComponents();
        if (toggle.Alive() is { } own)
        {
            own.SetSilently(newActiveState);
            Toggle.Current = own;
        }
        // Called whatever the new state is, and without a toggle too.
        Change();
    }

    public void SetDepth(int i, bool isActive)
    {
        CheckComponents();
        if (uiSprite.Alive() is { } sprite)
        {
            sprite.Depth = i;
            string name = isActive ? enabledSpriteName : disabledSpriteName;
            // An empty name keeps the present picture.
            if (name != "") sprite.SpriteName = name;
        }
        // The page opens and closes here, not when the toggle is set.
        tabContents?.Active = isActive;
    }

    /// <summary>
    /// Spells depend on the list in their page, or without one on a game being in progress. None
    /// and Custom4 to Custom6 are not available.
    /// </summary>
    public bool IsTabAvailable() => tabType switch
    {
        TabType.Spells => tabContents.Alive()?.InChildren<BuySpellList>(inactiveToo: true) is { } list
            ? list.alwaysShowBoosters
            : GameLogicAbstract.GameInProgress(),
        TabType.Ruby or TabType.Lives or TabType.Gold or TabType.Stars or TabType.Custom1 or TabType.Custom2 or TabType.Custom3 => true,
        _ => false,
    };

    public TabType GetTabType() => tabType;
    public bool TabExists(TabType inTabType) => inTabType == tabType;
    public void Hide() => Owner.Active = false;
    public void Show() => Owner.Active = true;
}
