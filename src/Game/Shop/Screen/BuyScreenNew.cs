namespace Mirelglow;

/// <summary>The shop's window.</summary>
public sealed class BuyScreenNew : IngamePopup
{
    public TabControl? tabControl;

    public static void ShowPopup(TabType tab, Action? onClose)
    {
        if (PrefabLibrary.GetPreloadedPopup<BuyScreenNew>() is not { } popup) return;
        popup.onClose = onClose;
        popup.StartAnimation();
        popup.tabControl.Alive()?.SetActiveTab(tab);
    }
}
