namespace Mirelglow;

/// <summary>A layout of the picture popup for one product. What it lacks, the popup's own parts do.</summary>
public sealed class SpecialOfferPanel : Component
{
    public PurchaseKind offerName;
    public Button? buyButton, CloseCross;
    /// <summary>On this layout's buy button: the popup's own label goes with the popup's button.</summary>
    public LabelWidget? priceLabel;
    public TextureWidget? photoTexture;
    public CountDown? remainingTimer;
}

/// <summary>An offer as the picture that the server names for it.</summary>
public sealed partial class SpecialOfferTexturePopup : SpecialOfferGeneralPopup
{
    public Button? buyButton;
    /// <summary>On the buy button: a picture can't know the store's price.</summary>
    public LabelWidget? priceLabel;
    public TextureWidget? photoTexture;
    /// <summary>The picture is shown at its own size, not fitted into its widget.</summary>
    public bool pixelPerfect;
    public List<SpecialOfferPanel> offers = [];

    public static bool PopupExists() => PopupManager.PopupExists<SpecialOfferTexturePopup>();

    public static void ShowPopup(OfferData offer, Func<float>? timerFunction, Action? onClose) =>
        Prepare<SpecialOfferTexturePopup>(offer, timerFunction, onClose)?.SetTexture();

    public override void InitOfferData(OfferData offer)
    {
        foreach (var panel in offers)
        {
            panel.Owner.Active = panel.offerName == offer.originProductId;
            if (!panel.Owner.Active) continue;
            buyButton = Replace(buyButton, panel.buyButton);
            priceLabel = Replace(priceLabel, panel.priceLabel);
            photoTexture = Replace(photoTexture, panel.photoTexture);
            CloseCross = Replace(CloseCross, panel.CloseCross);
            remainingTimer = Replace(remainingTimer, panel.remainingTimer);
        }
        base.InitOfferData(offer);
        buyButton?.OnClick.Set(BuyOfferOnSale);
        priceLabel?.Text = SpecialSaleManager.GetOfferPriceLocalized(offer);
        Recommend(buyButton?.Owner);
    }

    static T? Replace<T>(T? own, T? panels) where T : Component
    {
        if (panels == null) return own;
        own?.Owner.Active = false;
        return panels;
    }

    /// <summary>Shows the popup; without a picture it goes unseen.</summary>
    public void SetTexture()
    {
        if (photoTexture == null) Log.Warning("Texture for popup loaded, but UItexture or Renderer already destroyed");
        if (photoTexture == null || activeOffer?.Image is not { } picture)
        {
            Destroy(Owner);
            onClose?.Invoke();
            return;
        }
        photoTexture.Texture = picture;
        photoTexture.Color = Color.White;
        float scale = pixelPerfect ? 1 : Math.Min((float)photoTexture.Width / picture.Width, (float)photoTexture.Height / picture.Height);
        photoTexture.Width = (int)(picture.Width * scale);
        photoTexture.Height = (int)(picture.Height * scale);
        StartAnimation();
    }

    public void BuyOfferOnSale() => BuySale(activeOffer!.originProductId);
}
