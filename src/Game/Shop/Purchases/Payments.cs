namespace Mirelglow;

/// <summary>Purchases with real money: what is charged for a product, and what the player gets for it.</summary>
public static partial class Payments
{
    public static void CreatePaymentService(SceneObject holder)
    {
        The.paymentService = PaymentSystemFactory.CreatePaymentService(holder);
        The.paymentService?.ParseParams("");
        holder.GetOrAdd<Checkout>();
    }

    /// <summary>Begins its login. The game goes on when that fails.</summary>
    public static void InitPaymentService()
    {
        try
        {
            The.paymentService?.Init("");
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }

    public static bool PaymentServiceExists() => The.paymentService != null;

    /// <summary>Buys a product as the shop shows it. During a sale the store charges another one for the same goods.</summary>
    public static void Purchase(PurchaseKind product)
    {
        if (!PaymentServiceExists())
        {
            Log.Warning("Payment service is not initialized!");
            return;
        }
        var offer = SpecialSaleManager.ActiveOffer();
        var charged = product;
        if (Integration.customPrices.Find(price => price.originProductId == product && price.Active) is { } custom)
            Log.Info($"Purchase custom price: {product} -> {charged = custom.targetProductId}");
        else if (offer?.originProductId == product)
            Log.Info($"Purchase special offer: {product} -> {charged = offer.targetProductId}");
        The.paymentService!.Purchase(new Order
        {
            product = charged,
            // Several products may be sold at one price: each keeps its own worth.
            rubies = charged == product ? GetItemValue(product) : OwnValue(product),
            offer = offer?.targetProductId == charged ? offer : null,
        });
    }

    /// <summary>Hands over the goods of a product that is paid for.</summary>
    /// <param name="offer">The one that stood when the purchase began. Its rewards take the place of the rubies.</param>
    public static void PurchaseMade(PurchaseKind product, int amountAdded, OfferData? offer = null)
    {
        RewardFlight.Start(GiveGoods(product, amountAdded, offer));
        Wealth.SaveCurrentState();
        GuiBase.UpdateAllResourceListeners();
        SpecialSaleManager.OnPurchaseMade(product);
        // First, or events for those who have paid would miss the first purchase.
        Auth.SetPurchasedFlag();
        Integration.instance?.ProcessStoredSpecialEvents();
    }

    /// <summary>Answers what the player is shown of them.</summary>
    static Reward GiveGoods(PurchaseKind product, int rubies, OfferData? offer)
    {
        switch (product)
        {
            case PurchaseKind.premium_account or PurchaseKind.premium_account_subscription:
                EndAds(product == PurchaseKind.premium_account ? WealthType.PREMIUM_ACCOUNT : WealthType.PREMIUM_ACCOUNT_SUBSCRIPTION);
                GivePremiumBonuses();
                return new Reward(RewardType.UNLIMITED_LIVES, 0);
            case PurchaseKind.no_ads:
                EndAds(WealthType.NO_ADS);
                return new Reward(RewardType.NOADS, 0);
            case PurchaseKind.vip_subscription_weekly or PurchaseKind.vip_subscription_monthly:
                ApplyVipSubscriptionPerks(product);
                Wealth.Add(WealthType.RUBIES, rubies, TransactionType.PurchasePremium);
                return new Reward(1, [new Reward(RewardType.RUBIES, rubies), new Reward(RewardType.UNLIMITED_LIVES, 0)]);
        }
        if (HoursOfLives(product) is > 0 and int hours) return new Reward(RewardType.UNLIMITED_LIVES, hours).Process();

        if (GlobalSetup.GiveNoAds(product))
        {
            EndAds(WealthType.NO_ADS);
            Log.Info("Give No_ADS account");
        }
        if (offer != null && SpecialSaleManager.GiveRewards(offer)) return new Reward(1, offer.rewards!.OfType<Reward>());
        return new Reward(RewardType.RUBIES, ApplyRubyMultiplier(rubies)).Process(TransactionType.PurchaseRubies);
    }

    /// <summary>0 for products that are no unlimited lives.</summary>
    public static int HoursOfLives(PurchaseKind product) => product switch
    {
        PurchaseKind.purchase_1h_unlimitedlives => 1,
        PurchaseKind.purchase_48h_unlimitedlives => 48,
        PurchaseKind.purchase_72h_unlimitedlives => 72,
        _ => 0,
    };

    static void EndAds(WealthType enchant)
    {
        // Saved with the wallet at the end of the frame: half a purchase must not reach the disk.
        Prefs.SetInt(PrefsKind.noads, 1);
        Wealth.GiveEnchant(enchant);
    }

    static void GivePremiumBonuses()
    {
        // Paid here and now: only their popup needs the login.
        var paid = Bonuses.ProcessAndGetPremiumBonuses();
        if (Auth.loginData is not { } login)
        {
            Log.Warning("Auth.loginData is null!");
            return;
        }
        login.bonuses.AddRange(paid);
        IngamePopupQueue.AddPopupQueue(Integration.ShowGiftsAndBonusesPopup);
    }

    /// <summary>Cheaper boosters and a premium account, until the subscription is ended.</summary>
    public static void ApplyVipSubscriptionPerks(PurchaseKind product)
    {
        if (Subscriptions.EnchantOf(product) is not { } enchant)
        {
            Log.Error("Payments: Not handling subscription perks for " + product);
            return;
        }
        if (!Wealth.HasEnchant(enchant)) Wealth.GiveEnchant(enchant);
        Subscriptions.SyncBoosterPrices();
    }
}
