namespace Mirelglow;

/// <summary>The cauldron: brews potions.</summary>
public sealed class PotionPopup : IngamePopup
{
    public static void ShowPopup(Action? onClose)
    {
        if (PrefabLibrary.GetPreloadedPopup<PotionPopup>() is not { } popup) return;
        popup.onClose = onClose;
        popup.StartAnimation();
    }
}
