namespace Mirelglow;

/// <summary>A pack of rubies: how many, what is free, what it costs. An offer for its product makes it a sale.</summary>
public sealed class BuyScreenButton : ShopEntry
{
    /// <summary>From so many rubies on, a pack has the next larger picture.</summary>
    static readonly int[] pictureSteps = [50, 100, 200, 500, 1000, 3000];

    public SpriteWidget? picture, paymentIcon;
    public required LabelWidget productLabel, priceLabel;
    /// <summary>Where each place in the list of packs has an amount label of its own.</summary>
    public List<LabelWidget> productLabels = [];
    public LabelWidget? bonusLabel, oldPriceLabel, DiscountPercentsLabel;
    /// <summary>What comes and goes with the bonus; its label alone when there is none.</summary>
    public SceneObject? bonusBadge;
    /// <summary>That the pack ends advertisements, and the words in its place when it does not.</summary>
    public LabelWidget? additionalBonusLabel, BonusLabelName;
    public LabelWidget? additionalBonusLabel2;
    /// <summary>The badges: popular, one more of the shop's choice, the largest pack, a sale.</summary>
    public SceneObject? dialogBlue, dialogAdditional, dialogRed, dialogSale;
    /// <summary>Shows the sum and the bonus in per cent, not the two amounts.</summary>
    public bool simplePrices;
    /// <summary>Its badges and labels stay as the template has them.</summary>
    public bool customDesignButton;

    [NotStored] public PurchaseKind currentItemType;
    [NotStored] public bool isPopular, isLast;
    [NotStored] public BuyScreenNew? buyScreenPopup;
    /// <summary>The one that its popup shows; the shop's own follow from <see cref="Order.For"/>.</summary>
    [NotStored] public OfferData? activeOffer;
    /// <summary>What it shows, and sells.</summary>
    [NotStored] public Order order = new();

    Action? sync;

    /// <summary>The more rubies, the larger the heap.</summary>
    public static string PictureOf(int rubies) => $"shop-rubies-{1 + pictureSteps.Count(step => rubies >= step)}";

    public void SetPopup(BuyScreenNew popup) => buyScreenPopup = popup;
    public void SetOffer(OfferData? offer) => activeOffer = offer;

    public void SetAction(Action<PurchaseKind> action)
    {
        if (Get<Button>() is { } button) button.OnClick.Set(() => action(currentItemType));
        else Log.Error("Button not found!");
    }

    /// <param name="position">In the partner's list of packs, from 1.</param>
    /// <param name="index">Among the <paramref name="count"/> buttons that are shown, from 0.</param>
    public void Init(PurchaseKind kind, int position, int index, int count, int popularId, int additionalBadgeId,
        int additionalBonus2Id, bool horizontalButtons)
    {
        sync = () => Init(kind, position, index, count, popularId, additionalBadgeId, additionalBonus2Id, horizontalButtons);
        currentItemType = kind;
        order = activeOffer?.originProductId == kind ? Order.Of(activeOffer) : Order.For(kind);
        if (productLabels.Count > 1 && !customDesignButton) CheckObjects(position - 1);
        var sale = order.offer;
        ShowAmount(horizontalButtons);
        ShowPrice();
        ShowNoAds();
        additionalBonusLabel2?.Owner.Active = isPopular = index == additionalBonus2Id;

        bool showsSale = sale != null && order.IsRubies && SpecialSaleManager.GetOfferDiscount(sale) > 0
                && dialogSale != null && !customDesignButton,
            showsPopular = !showsSale && index == popularId && !customDesignButton;
        dialogSale?.Active = showsSale;
        dialogBlue?.Active = showsPopular;
        dialogAdditional?.Active = index == additionalBadgeId && !customDesignButton;
        isPopular |= showsPopular;
        if (customDesignButton) return;
        PaymentsCurrencyIcon.Show(paymentIcon);
        isLast = index + 1 == count;
        dialogRed?.Active = isLast;
    }

    protected override void OnCreated() => SpecialSalesButton.onChangedState += Sync;
    protected override void OnDestroyed() => SpecialSalesButton.onChangedState -= Sync;

    // An offer may end while the shop is open.
    void Sync() => sync?.Invoke();

    public void CheckObjects(int labelIndex)
    {
        if (labelIndex < 0 || labelIndex >= productLabels.Count) Log.Warning("Not found product label for " + labelIndex);
        productLabel = productLabels[Math.Clamp(labelIndex, 0, productLabels.Count - 1)];
        foreach (var label in productLabels) label.Owner.Active = label == productLabel;
    }

    void ShowAmount(bool horizontalButtons)
    {
        if (!order.IsRubies)
        {
            SyncBonusLabel(0, 0, 0, horizontalButtons);
            (string sprite, productLabel.Text) = order.Describe();
            picture?.SpriteName = sprite;
            return;
        }
        var (basic, bonus, discount) = order.offer != null ? (order.rubies, 0, 0)
            : (Payments.GetItemBaseValue(currentItemType), Payments.GetItemBonusValue(currentItemType),
                Payments.GetItemDiscount(currentItemType));
        int rubies = Payments.ApplyRubyMultiplier(basic);
        simplePrices |= bonusLabel == null;
        SyncBonusLabel(rubies, bonus, discount, horizontalButtons);
        productLabel.Text = simplePrices
            ? (The.config.HasFlag(Flag.Mirelglow) ? "" : "+") + Numbers.Write(rubies + bonus)
            : Numbers.Write(rubies) + " [ruby]";
        picture?.SpriteName = PictureOf(basic + bonus);
        Log.Info($"Showing buyScreenButton for: Base: {rubies} Bonus: {bonus}");
    }

    public void SyncBonusLabel(int rubies, int bonus, int discount, bool horizontalButtons)
    {
        if (bonusLabel == null) return;
        (bonusBadge ?? bonusLabel.Owner).Active = bonus >= 1 || simplePrices && discount >= 1;
        bonusLabel.Text = simplePrices ? Localization.Format("BonusFree", discount >= 1 ? discount : 100 * bonus / Math.Max(1, rubies))
            : $"+{bonus} {(horizontalButtons ? "[rubysmall]" : "[ruby]")}";
    }

    void ShowPrice()
    {
        var sale = order.offer;
        priceLabel.Text = sale == null ? order.Price : Localization.Format("SpecialEventActualPrice", order.Price);
        oldPriceLabel?.Text = sale != null && order.IsRubies && SpecialSaleManager.GetOfferOriginalPrice(sale) > 0
            ? Localization.Format("SpecialEventOldPrice", SpecialSaleManager.GetOfferOriginalPriceLocalized(sale)) : "";
        if (sale != null)
            DiscountPercentsLabel?.Text = Localization.Format("SpecialEventDiscountAmount", SpecialSaleManager.GetOfferDiscount(sale));
    }

    void ShowNoAds()
    {
        if (!simplePrices && (additionalBonusLabel == null || BonusLabelName == null)) return;
        bool endsAds = LevelAds.AreInGame && GlobalSetup.ShowNoAds(order.product);
        additionalBonusLabel?.Owner.Active = endsAds;
        if (!simplePrices) BonusLabelName!.Owner.Active = !endsAds;
    }
}
