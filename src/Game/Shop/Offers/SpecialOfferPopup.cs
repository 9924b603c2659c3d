namespace Mirelglow;

/// <summary>An offer as a pack of the shop, with its old price and its new one.</summary>
public sealed partial class SpecialOfferPopup : SpecialOfferGeneralPopup
{
    const int NoBadge = -1, PopularBadge = 2;

    public required BuyScreenButton buyScreenButton;
    /// <summary>For an offer of anything but rubies: its goods take the place of the pack's own parts, which would promise some.</summary>
    public SpecialOfferViewRewards? offerView;
    public List<SceneObject> rubyParts = [];

    public static bool PopupExists() => PopupManager.PopupExists<SpecialOfferPopup>();

    public static void ShowPopup(OfferData offer, Func<float>? timerFunction, Action? onClose) =>
        Prepare<SpecialOfferPopup>(offer, timerFunction, onClose)?.StartAnimation();

    public override void InitOfferData(OfferData offer)
    {
        base.InitOfferData(offer);
        buyScreenButton.SetOffer(offer);
        buyScreenButton.Init(offer.originProductId, position: 0, index: 0, count: 0, PopularBadge,
            NoBadge, NoBadge, horizontalButtons: false);
        buyScreenButton.SetAction(BuySale);
        Recommend(buyScreenButton.Owner);
        if (offerView == null || buyScreenButton.order.IsRubies) return;
        foreach (var part in rubyParts) part.Active = false;
        offerView.Owner.Active = true;
        offerView.InitOfferData(offer);
    }
}
