/*
 * Adds a VIP button to the lives popup, and hides the base's static lookup and show so that they
 * ask for this type's own prefab.
 */
namespace Mirelglow;

/// <summary>Sells lives and, beside them, a premium account.</summary>
public sealed class LifeAndPremiumPopup : LifePopup
{
    public required BuyVipButton buyVipButton;

    public static new bool PopupExists() => PopupManager.PopupExists<LifeAndPremiumPopup>();
    public static new void ShowPopup(Action? onClose = null) => PrefabLibrary.Show<LifeAndPremiumPopup>(onClose);

    protected override void ManualStart()
    {
        base.ManualStart();
        buyVipButton.SetPopup(this);
    }
}
