namespace Mirelglow;

/// <summary>What the player has gathered, and the spells that can be cast with it.</summary>
public sealed class InventoryPopup : IngamePopup
{
    public TabControl? tabControl;

    public static void ShowPopup(TabType tab, Action? onClose)
    {
        if (PrefabLibrary.GetPreloadedPopup<InventoryPopup>() is not { } popup) return;
        popup.tabControl.Alive()?.SetActiveTab(tab);
        popup.StartAnimation();
        popup.onClose = onClose;
    }
}
