/*
 * Offers the no_ads product at its current price, or destroys its whole object when the account
 * already has no advertisements or the flag is off.
 */
namespace Mirelglow;

/// <summary>Sells the end of advertisements.</summary>
public sealed class BuyNoAdsButton : PopupBuyButton
{
    public required Button NoAdsButton;
    public required LabelWidget NoAdsPrice;

    protected override void OnCreated()
    {
        // Looked up before the base call, because that runs Init, which may destroy the owner.
        popup = InParents<IngamePopupGeneral>(inactiveToo: true);
        if (popup == null) Log.Error("BuyNoAdsButton: IngamePopupGeneral not found in parent game objects !");
        base.OnCreated();
    }

    public override void Init()
    {
        if (Wealth.IsNoAdsAccount() || !The.config.HasFlag(Flag.BuyNoAdsButtonEnabled))
        {
            Destroy(Owner);
            return;
        }
        var order = Order.For(PurchaseKind.no_ads);
        NoAdsPrice.Text = order.Price;
        NoAdsButton.OnClick.Set(() => Purchase(order));
    }
}
