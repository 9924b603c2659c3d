/*
 * Sends a click to PopupManager.OpenShop with the focus set on this button and no close callback.
 */
namespace Mirelglow;

/// <summary>Opens the shop from any screen.</summary>
public sealed class ShopButton : Component
{
    public required Button button;
    public ShopFocusType shopFocusType = ShopFocusType.Ruby;

    protected override void OnSceneStart() => button.OnClick.Set(OpenShop);

    public void OpenShop() => PopupManager.OpenShop(shopFocusType, null);
}
