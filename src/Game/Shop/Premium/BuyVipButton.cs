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
        VipButton.OnClick.Set(() => Purchase(PurchaseKind.premium_account));
        SyncLabels();
    }

    public void SyncLabels()
    {
        string price = Order.For(PurchaseKind.premium_account).Price;
        vipButtonLabel?.Text = Localization.Format("BuyVipForRuby", price);
        vipPrice?.Text = price;
        vipTextLabel?.Text = Localization.Get(LevelAds.AreDue ? "BuyVipDescrAds" : "BuyVipDescr");
        if (vipButtonLabel == null && vipPrice == null) Log.Warning("Vip button label not found");
        if (vipTextLabel == null) Log.Warning("No vipLabelText label found!");
    }
}
