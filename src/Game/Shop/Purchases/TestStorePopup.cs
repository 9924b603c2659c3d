namespace Mirelglow;

/// <summary>The test store's question. It says what would be charged and that nothing is; closing it buys nothing.</summary>
public sealed class TestStorePopup : IngamePopup
{
    public required SpriteWidget picture;
    public required LabelWidget goods, price;
    public required Button confirmButton, refuseButton;

    public static TestStorePopup? ShowPopup(Order order, Action confirmed, Action refused)
    {
        if (PrefabLibrary.GetPreloadedPopup<TestStorePopup>() is not { } popup) return null;
        (popup.picture.SpriteName, popup.goods.Text) = Describe(order);
        popup.price.Text = Payments.GetItemPriceLocalized(order.product);
        popup.confirmButton.OnClick.Set(() => popup.Answer(confirmed));
        popup.refuseButton.OnClick.Set(() => popup.Answer(refused));
        popup.StartAnimation();
        return popup;
    }

    // The automatic player presses the default button, and must buy nothing.
    public override bool AutofocusSetFromCode() => true;

    void Answer(Action answer)
    {
        if (TryClose()) answer();
    }

    static (string Picture, string Words) Describe(Order order)
    {
        if (Payments.HoursOfLives(order.product) is > 0 and int hours) return ("shop-unlimited", BuyUnlimitedLivesButton.Describe(hours));
        if (Subscriptions.DaysOf(order.product) > 0)
            return ("shop-vip", Localization.Get(order.product == PurchaseKind.vip_subscription_weekly
                ? "ProductVipWeek"
                : "ProductVipMonth"));
        return order switch
        {
            { product: PurchaseKind.premium_account or PurchaseKind.premium_account_subscription } =>
                ("shop-vip", Localization.Get("ProductVip")),
            { product: PurchaseKind.no_ads } => ("shop-no-ads", Localization.Get("NoAdsReward")),
            { offer.rewards.Count: > 0 } => ("shop-bundle", Localization.Get("ProductBundle")),
            _ => (BuyScreenButton.PictureOf(order.rubies), $"{Payments.ApplyRubyMultiplier(order.rubies)} [ruby]"),
        };
    }
}
