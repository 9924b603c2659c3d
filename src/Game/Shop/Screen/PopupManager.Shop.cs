/*
 * Decides what opens when the player wants something. OpenShop turns the focus into a tab and
 * shows the shop window if it has that tab; otherwise a method for that focus picks a smaller
 * popup, a message or another screen. Those methods try their offers in order and may hand on to
 * one another: premium falls back to lives, and ad removal to rubies. They keep no state, and read
 * the player's standing from Wealth at each call.
 */
namespace Mirelglow;

// Every wish to buy something comes here.
public sealed partial class PopupManager
{
    /// <summary>Whether the shop's window exists with that tab.</summary>
    public static bool ShopPopupExists(TabType tab) =>
        GetPopup(typeof(BuyScreenNew), 0, false, "") is BuyScreenNew shop
            && (tab == TabType.Ruby || shop.tabControl.Alive()?.TabExists(tab) == true);

    /// <summary>Opens the shop on the fitting tab; without one, whatever else sells or earns the thing.</summary>
    public static void OpenShop(ShopFocusType shopFocusType, Action? onClose)
    {
        var tab = shopFocusType switch
        {
            ShopFocusType.Ruby => TabType.Ruby,
            ShopFocusType.Life or ShopFocusType.PremiumAccount or ShopFocusType.PremiumAccountSell or ShopFocusType.RemoveAds =>
                TabType.Lives,
            ShopFocusType.Star => TabType.Stars,
            ShopFocusType.Gold => TabType.Gold,
            ShopFocusType.Spells => TabType.Spells,
            ShopFocusType.Custom1 => TabType.Custom1,
            _ => TabType.None,
        };
        // None and values not listed above end here: nothing opens and onClose is not called.
        if (tab == TabType.None) return;
        if (ShopPopupExists(tab))
        {
            BuyScreenNew.ShowPopup(tab, onClose);
            return;
        }
        switch (shopFocusType)
        {
            case ShopFocusType.Ruby: OpenShopRuby(onClose); break;
            case ShopFocusType.Life: OpenShopLives(onClose); break;
            case ShopFocusType.PremiumAccount: OpenShopPremiumAccount(onClose); break;
            case ShopFocusType.PremiumAccountSell: OpenShopPremiumAccountSell(onClose); break;
            case ShopFocusType.Star: The.scenesLogic.LoadIncompletedLevel(); break;
            case ShopFocusType.Gold: BuyGoldBigScreenNew.ShowPopup(null, null); break;
            case ShopFocusType.RemoveAds: OpenShopNoAds(onClose); break;
            case ShopFocusType.Spells: Log.Error("No booster shop found"); break;
            case ShopFocusType.Custom1: Log.Error("No Custom1 shop found"); break;
        }
    }

    public static void OpenShopRuby(Action? onClose)
    {
        // A partner without real-money purchases, or a missing window, gets a message with the
        // current ruby balance instead of packs. The payment service is looked at only after both
        // checks.
        if (The.partnerSetup.currentPartnerConfig.realMoneyPurchaseDisabled || !PopupExists<BuyScreenNew>())
            SmallItemPopup.ShowPopup(Icons.Ruby,
                Localization.Format("CompleteMissionsForGold", Wealth.Get(WealthType.RUBIES)) + " [ruby]", onClose);
        else if (Payments.PaymentServiceExists())
            BuyScreenNew.ShowPopup(TabType.Ruby, onClose);
        else
        {
            Log.Error("Payment service is not initialized!");
            SmallItemPopup.ShowPopup(Icons.Warning, Localization.Get("NoPaymentService"), null);
        }
    }

    public static void OpenShopLives(Action? onClose)
    {
        // The order matters: a premium player is told so before lives are counted, and full lives
        // stop the offer before either life popup is tried.
        if (Wealth.IsPremiumAccount()) TellAlreadyVip();
        else if (Wealth.IsLivesFull(addFakeLive: true))
            SmallItemPopup.ShowPopup(Icons.Life, Localization.Get("ReceivedGiftsMaxDescr"), onClose);
        else if (Wealth.AllowPremiumAccount() && LifeAndPremiumPopup.PopupExists()) LifeAndPremiumPopup.ShowPopup(onClose);
        else LifePopup.ShowPopup(onClose);
    }

    /// <summary>
    /// With full lives the joint lives and premium popup is passed over and premium alone is tried.
    /// If premium is not allowed or has no popup, OpenShopLives takes over, and with lives still
    /// full it shows the message about the maximum.
    /// </summary>
    public static void OpenShopPremiumAccount(Action? onClose)
    {
        if (Wealth.IsPremiumAccount()) TellAlreadyVip();
        else if (Wealth.AllowPremiumAccount() && !Wealth.IsLivesFull(addFakeLive: true) && LifeAndPremiumPopup.PopupExists())
            LifeAndPremiumPopup.ShowPopup(onClose);
        else if (!Wealth.AllowPremiumAccount() || !TrySellPremium(onClose)) OpenShopLives(onClose);
    }

    public static void OpenShopPremiumAccountSell(Action? onClose)
    {
        // The result is ignored, so unlike OpenShopPremiumAccount this does not go on to offer
        // lives when no premium popup exists.
        if (!Wealth.IsPremiumAccount() && Wealth.AllowPremiumAccount()) TrySellPremium(onClose);
    }

    /// <summary>
    /// Returns true once a popup has been asked to show, which lets the caller fall back on false.
    /// PremiumPopup comes first only while level ads are due; otherwise, or if it is missing,
    /// VipPopup is tried.
    /// </summary>
    static bool TrySellPremium(Action? onClose)
    {
        if (LevelAds.AreDue && PremiumPopup.PopupExists()) PremiumPopup.ShowPopup(onClose);
        else if (VipPopup.PopupExists()) VipPopup.ShowPopup(onClose);
        else return false;
        return true;
    }

    static void TellAlreadyVip() => SmallItemPopup.ShowPopup(Icons.VIP, Localization.Get("AlreadyVip"), null);

    public static void OpenShopNoAds(Action? onClose)
    {
        if (!TarvikHelper.ShouldShowAdsNow())
        {
            if (The.setup.ShowPremiumAndAdsPopup) Log.Info("Not show notAds - The.setup.ShowPremiumAndAdsPopup = true");
            if (Wealth.IsNoAdsAccount()) Log.Info("Not show notAds - Wealth.IsNoAdsAccount = true");
        }
        else if (PremiumPopup.PopupExists()) PremiumPopup.ShowPopup(null);
        else if (NoAdsPopup.PopupExists()) NoAdsPopup.ShowPopup();
        else
        {
            Log.Info("No NoAdsPopup, calling purchase directly");
            // This opens the ruby shop and buys nothing by itself. The Ruby focus leads to the
            // ruby tab or to OpenShopRuby, neither of which comes back here, so the calls cannot
            // circle.
            OpenShop(ShopFocusType.Ruby, null);
        }
    }
}
