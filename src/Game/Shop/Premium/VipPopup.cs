/*
 * Opens from its prefab and, on start, hands itself to the buy button; it counts as existing only
 * while Wealth allows premium accounts.
 */
namespace Mirelglow;

/// <summary>Sells a premium account.</summary>
public sealed class VipPopup : IngamePopup, IAsksForMoney
{
    public required BuyVipButton buyVipButton;

    public static bool PopupExists() => Wealth.AllowPremiumAccount() && PopupManager.PopupExists<VipPopup>();
    public static void ShowPopup(Action? onClose) => PrefabLibrary.Show<VipPopup>(onClose);

    protected override void ManualStart() => buyVipButton.SetPopup(this);
}
