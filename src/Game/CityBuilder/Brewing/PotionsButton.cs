namespace Mirelglow;

/// <summary>The map's way to the cauldron. Not built yet: it waits for no quest, and says a word while its popup has no template.</summary>
public sealed class PotionsButton : Component
{
    protected override void OnCreated() => Get<Button>()?.OnClick.Set(Open);

    static void Open()
    {
        if (IngamePopupGeneral.PopupsShown() || !GuiBase.IsUIInputAllowedForElement(nameof(PotionsButton))) return;
        if (PopupManager.PopupExists<PotionPopup>()) PotionPopup.ShowPopup(null);
        else SmallItemPopup.ShowPopup("dock-potions", Localization.Get("DockPotionsShut"), null);
    }
}
