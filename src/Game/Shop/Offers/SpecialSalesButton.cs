/*
 * Shows itself while SpecialSaleManager has an active offer and hides otherwise. Sync does all of
 * that work: it runs at creation, after each click and whenever TellAll raises the event that
 * SpecialSaleManager.UpdateSalesButton passes on. The remaining time is asked from the manager, so
 * no copy of it is kept here.
 */
namespace Mirelglow;

public delegate void OnChangeSpecialSalesButtonState();

/// <summary>Is there while an offer stands: counts it down, and shows it again.</summary>
public sealed class SpecialSalesButton : Component
{
    sealed class Listeners
    {
        public OnChangeSpecialSalesButtonState? Changed;
    }

    public CountDown? remainingTimer;
    public SpriteWidget? icon;

    static Listeners Heard => Host.Current.State<Listeners>();

    /// <summary>An offer may have begun or ended.</summary>
    public static event OnChangeSpecialSalesButtonState? onChangedState { add => Heard.Changed += value; remove => Heard.Changed -= value; }

    public static void TellAll() => Heard.Changed?.Invoke();

    public bool IsOfferActive() => SpecialSaleManager.ActiveOffer() != null;

    protected override void OnCreated()
    {
        CheckButton();
        onChangedState += Sync;
        Sync();
    }

    /// <summary>
    /// Hiding does not unsubscribe, so a hidden button still hears TellAll and can come back with
    /// the next offer.
    /// </summary>
    protected override void OnDestroyed() => onChangedState -= Sync;

    public void CheckButton() => Get<Button>()?.OnClick.Set(ShowOfferPopup);

    public void Sync()
    {
        var offer = SpecialSaleManager.ActiveOffer();
        Owner.Active = offer != null;
        if (offer == null)
        {
            Log.Info("Active Offer NULL");
            return;
        }
        // Chosen by the product the offer replaces, not by targetProductId, which is the one sold.
        icon?.SpriteName = offer.originProductId switch
        {
            PurchaseKind.limited_offer_starterpack => "icon-stpack",
            PurchaseKind.limited_offer_holiday => "icon-christmas",
            _ => "icon-treasure",
        };
        ReSyncTimer();
    }

    public void ReSyncTimer() => remainingTimer.Alive()?.Follow(SpecialSaleManager.SyncSpecialOfferDuration, Sync);

    public void ShowOfferPopup()
    {
        if (IsOfferActive() && GuiBase.IsUIInputAllowedForElement(nameof(SpecialSalesButton))) SpecialSaleManager.ShowOfferPopup();
        // Runs even when no popup was shown, so a click after the offer's end hides the button.
        Sync();
    }
}
