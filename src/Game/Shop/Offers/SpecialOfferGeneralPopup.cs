namespace Mirelglow;

/// <summary>Shows an offer while its time runs out.</summary>
public abstract partial class SpecialOfferGeneralPopup : IngamePopup, IAsksForMoney
{
    public CountDown? remainingTimer;
    public ParticleEffect? starParticleSystem;

    [NotStored] public OfferData? activeOffer;
    /// <summary>Answers the seconds that are left.</summary>
    [NotStored] public Func<float>? getTimerFunction;

    public override bool AutofocusSetFromCode() => true;

    /// <summary>
    /// A filled popup that is not shown yet. None without a template, and none for an offer that is over: that counts as closed.
    /// </summary>
    protected static T? Prepare<T>(OfferData offer, Func<float>? timerFunction, Action? onClose) where T : SpecialOfferGeneralPopup
    {
        if (!PopupManager.PopupExists<T>()) Log.Info(typeof(T).Name + " not found!");
        else if (timerFunction?.Invoke() is not > 0) onClose?.Invoke();
        else if (PrefabLibrary.GetPreloadedPopup<T>() is { } popup)
        {
            popup.onClose = onClose;
            popup.InitOfferData(offer);
            // Afterwards: the offer may choose another countdown.
            popup.Init(timerFunction);
            return popup;
        }
        return null;
    }

    public virtual void InitOfferData(OfferData offer) => activeOffer = offer;

    /// <summary>Makes it the default button, but not for the automatic player, who would press it.</summary>
    protected void Recommend(SceneObject? buyButton)
    {
        if (!GlobalSetup.bot) AutoFocusButton = buyButton;
    }

    public void Init(Func<float>? timerFunction)
    {
        getTimerFunction = timerFunction;
        ReSyncTimer();
    }

    public float GetTimerLeft() => getTimerFunction?.Invoke() ?? 0;

    public void ReSyncTimer() => remainingTimer.Alive()?.Follow(GetTimerLeft, CloseOnceOnTop);

    protected override void ManualAwake() => SetStars(false);
    protected override void AfterStartAnimation() => SetStars(true);

    void SetStars(bool areOn)
    {
        if (starParticleSystem == null) return;
        starParticleSystem.Emitting = areOn;
        if (areOn) starParticleSystem.Play();
        else starParticleSystem.Stop();
    }

    public void BuySale(PurchaseKind product)
    {
        if (IsPopupNotShownOrInHidingProcess()) return;
        // Once the offer is over, its product would be sold at a price that nobody was shown.
        if (GetTimerLeft() <= 0 || activeOffer == null)
        {
            Close();
            return;
        }
        Log.Info("BUYING @ SPECIAL OFFER: purchase type " + product);
        Payments.Purchase(Order.Of(activeOffer), whenPaid: CloseOnceOnTop);
        SpecialSaleManager.Report(activeOffer, "BuyClick");
    }
}
