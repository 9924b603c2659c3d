namespace Mirelglow;

public static partial class PopupManager
{
    /// <summary>Opens the shop on the tab for this. Until the shop exists it only says so.</summary>
    public static void OpenShop(ShopFocusType shopFocusType, Action? onClose)
    {
        Log.Warning("Popup not found: shop for " + shopFocusType);
        onClose?.Invoke();
    }
}
