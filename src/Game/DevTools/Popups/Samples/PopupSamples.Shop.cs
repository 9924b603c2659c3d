/*
 * Shows the shops, offers and shortage popups as a player of modest means would meet them. Nearly
 * every sample passes its opening call to AsCustomer, which readies wealth, a payment service and
 * a save, sets fixed balances and only then runs the call. BeginSale is the extra step for a shop
 * with a bundle and is public, so it can also be called from outside these samples. The balances
 * overwrite the player's current ones and are not put back.
 */
namespace Mirelglow;

public static partial class PopupSamples
{
    /// <summary>A player with a store, some rubies and one life.</summary>
    static void AsCustomer(Action show)
    {
        if (Wealth.playerWealth == null) Wealth.Init();
        // A SamplePartner left by a social sample is replaced as well, so the shop gets a payment
        // service created for it; another existing service is reused.
        if (The.paymentService == null || The.paymentService is SamplePartner) Payments.CreatePaymentService(new SceneObject("Store"));
        The.paymentService?.InitRubiesForSell();
        The.progress ??= The.setup.CreateDefaultSave();
        Wealth.Set(WealthType.RUBIES, 160);
        Wealth.Set(WealthType.LIVES, 1);
        // Counts down from 1234 seconds, that is 20 minutes 34 seconds, to the next life. It
        // follows the setting of the lives, so the timer applies to the single life just given.
        Wealth.SetSecondsTilNextIncome(WealthType.LIVES, 1234);
        show();
    }

    [Sample<BuyScreenNew>] static void RubyShop() => AsCustomer(() => BuyScreenNew.ShowPopup(TabType.Ruby, null));

    [Sample<BuyScreenNew>] static void RubyShopWithBundle() => AsCustomer(() =>
    {
        // The sale has to be active before the shop opens, for the shop to find it while building
        // its page.
        BeginSale(PurchaseKind.purchase_1700_coins, PurchaseKind.limited_offer_n2, [new Reward(SpellKind.Mega, 2)]);
        BuyScreenNew.ShowPopup(TabType.Ruby, null);
    });

    /// <summary>An offer that stands from now on, for an hour.</summary>
    public static void BeginSale(PurchaseKind shown, PurchaseKind charged, List<Reward> rewards)
    {
        // The product shown and the product charged are separate: RubyShopWithBundle shows
        // purchase_1700_coins but targets limited_offer_n2.
        var offer = new OfferData { chance = 100, originProductId = shown, targetProductId = charged, rewards = rewards };
        var sale = new SaleEvent
        {
            id = 77,
            durationHours = 1,
            cooldownHours = 1,
            startTo = long.MaxValue,
            triggerData = "[]",
            offerData = $"[{offer.Serialize()}]",
        };
        // The manager must know the sale before it can activate it, so the config comes first. The
        // brackets around the serialized offer make offerData a list with one entry.
        SpecialSaleManager.SetConfig(sale);
        SpecialSaleManager.Instance.ActivateOffer(sale);
        // Unix time counts seconds, so 3600 ends the offer an hour from now, in step with
        // durationHours = 1. A change to one needs the same change to the other.
        SpecialSaleManager.Instance.SetOfferActiveTill(sale.id, Utils.GetUnixTime() + 3600);
        SpecialSaleManager.Instance.ReSetDurationCooldown(sale);
    }

    [Sample<BuyScreenNew>] static void BoosterShop() => AsCustomer(() => BuyScreenNew.ShowPopup(TabType.Spells, null));
    [Sample<BuyScreenNew>] static void VipShop() => AsCustomer(() => BuyScreenNew.ShowPopup(TabType.Custom1, null));

    /// <summary>
    /// Uses the second preloaded variant of the shop, at index 1, and shows nothing if there is
    /// none.
    /// </summary>
    [Sample<BuyScreenNew>] static void ListShop() =>
        AsCustomer(() => PrefabLibrary.GetPreloadedPopup<BuyScreenNew>(popupIndex: 1)?.Show(TabType.Ruby, null));

    [Sample<BuyScreenNew>] static void ItemShop() =>
        AsCustomer(() => PrefabLibrary.GetPreloadedPopup<BuyScreenNew>(popupIndex: 1)?.Show(TabType.Custom1, null));

    [Sample<BuyScreenNew>] static void RubiesFly() => AsCustomer(() =>
    {
        BuyScreenNew.ShowPopup(TabType.Ruby, null);
        // The flight waits for a timeout set after the shop opens, so the shop is already on
        // screen when the 700 rubies set off. Process runs on the reward at that later moment, not
        // when the sample starts.
        UIUtils.SetTimeout(() => RewardFlight.Start(new Reward(RewardType.RUBIES, 700).Process()), 1000);
    });

    [Sample<SpellShopPopup>] static void SpellShop() => AsCustomer(() => SpellShopPopup.ShowPopup(SpellKind.Mega, null));

    /// <summary>
    /// Starts a purchase rather than opening a popup, so what appears depends on the payment
    /// service that AsCustomer has put in place.
    /// </summary>
    [Sample<TestStorePopup>] static void Pay() => AsCustomer(() => Payments.Purchase(PurchaseKind.purchase_1700_coins));
    [Sample<PaymentErrorPopup>] static void PaymentRefused() => PaymentErrorPopup.ShowPopup();
    [Sample<WaitingRubyPopup>] static void WaitingForRubies() => AsCustomer(() => WaitingRubyPopup.ShowPopup(null));

    [Sample<LifePopup>] static void BuyLife() => AsCustomer(() => LifePopup.ShowPopup());
    [Sample<LifeAndPremiumPopup>] static void LivesOrVip() => AsCustomer(() => LifeAndPremiumPopup.ShowPopup());
    [Sample<VipPopup>] static void Vip() => AsCustomer(() => VipPopup.ShowPopup(null));
    [Sample<PremiumPopup>] static void Premium() => AsCustomer(() => PremiumPopup.ShowPopup(null));
    [Sample<NoAdsPopup>] static void NoAds() => AsCustomer(NoAdsPopup.ShowPopup);
    [Sample<SubscriptionPopup>] static void Subscribe() => AsCustomer(() => SubscriptionPopup.ShowPopup(null));
    [Sample<StarterPackPopup>] static void StarterPack() => AsCustomer(StarterPackPopup.ShowTestPopup);

    [Sample<BuyOrEarnStarsPopup>] static void StarsMissing() => AsCustomer(() => BuyOrEarnStarsPopup.ShowPopup(3, null));
    [Sample<BuyStarsScreenPopup>] static void StarPacks() => AsCustomer(() => BuyStarsScreenPopup.ShowPopup(null, null));
    [Sample<BuyStarsPopup>] static void StarExchange() => AsCustomer(() => BuyStarsPopup.ShowPopup(null, null));
    [Sample<BuyGoldBigScreenNew>] static void GoldPacks() => AsCustomer(() => BuyGoldBigScreenNew.ShowPopup(null, null));

    [Sample<BuyGoldScreenNew>] static void GoldExchange() =>
        AsCustomer(() => BuyGoldScreenNew.ShowPopup(1500, "YouNeedMoreGoldDescr2", null, null));

    [Sample<NotEnoughGoldPopup>] static void GoldMissing() => AsCustomer(() => NotEnoughGoldPopup.ShowPopup(null));
}
