/*
 * Offers the premium account, and hides instead when the player has it or may not have it. The
 * labels are optional, and a missing one is at most logged.
 */
namespace Mirelglow;

/// <summary>Sells the premium account, which never ends.</summary>
public sealed class BuyVipButton : PopupBuyButton
{
    public required Button VipButton;
    public LabelWidget? vipButtonLabel, vipTextLabel, vipPrice;

    public override void Init()
    {
        if (Wealth.IsPremiumAccount() || !Wealth.AllowPremiumAccount())
        {
            Owner.Active = false;
            return;
        }
        SyncLabels();
    }

    public void SyncLabels()
    {
        // One order serves both labels and the click, so the purchase is made with the price on
        // show.
        var order = Order.For(PurchaseKind.premium_account);
        VipButton.OnClick.Set(() => Purchase(order));
        vipButtonLabel?.Text = Localization.Format("BuyVipForRuby", order.Price);
        vipPrice?.Text = order.Price;
        vipTextLabel?.Text = Localization.Get(LevelAds.AreDue ? "BuyVipDescrAds" : "BuyVipDescr");
        if (vipButtonLabel == null && vipPrice == null) Log.Warning("Vip button label not found");
        if (vipTextLabel == null) Log.Warning("No vipLabelText label found!");
    }
}
