/*
 * Fills the popup from one offer: InitOfferData sets the price, the reward view and the buy click,
 * and ShowPopup starts the animation if Prepare returned a popup.
 */
namespace Mirelglow;

/// <summary>A bundle for new players, while its time lasts.</summary>
public sealed partial class StarterPackPopup : SpecialOfferGeneralPopup
{
    public SpecialOfferViewRewards? offerView;
    public required Button buyButton;
    public required LabelWidget priceLabel;

    public static bool PopupExists() => PopupManager.PopupExists<StarterPackPopup>();

    public static void ShowPopup(OfferData offer, Func<float>? timerFunction, Action? onClose) =>
        Prepare<StarterPackPopup>(offer, timerFunction, onClose)?.StartAnimation();

    public override void InitOfferData(OfferData offer)
    {
        base.InitOfferData(offer);
        buyButton.OnClick.Set(BuySalePublic);
        Recommend(buyButton.Owner);
        priceLabel.Text = SpecialSaleManager.GetOfferPriceLocalized(offer);
        offerView?.InitOfferData(offer);
    }

    /// <summary>
    /// Needs activeOffer to be set. It passes on the replaced product, not the target.
    /// </summary>
    public void BuySalePublic() => BuySale(activeOffer!.originProductId);
}
