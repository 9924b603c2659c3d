namespace Mirelglow;

/// <summary>The map's way to what the player has gathered. Not built yet: it waits for no quest, and says a word while its popup has no template.</summary>
public sealed class InventoryButton : Component
{
    protected override void OnCreated() => Get<Button>()?.OnClick.Set(Open);

    static void Open()
    {
        if (IngamePopupGeneral.PopupsShown() || !GuiBase.IsUIInputAllowedForElement(nameof(InventoryButton))) return;
        if (PopupManager.PopupExists<InventoryPopup>()) InventoryPopup.ShowPopup(TabType.Custom4, null);
        else SmallItemPopup.ShowPopup("dock-bag", Localization.Get("DockBagShut"), null);
    }
}
