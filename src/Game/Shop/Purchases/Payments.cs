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

    /// <summary>Buys a product as the shop sells it now.</summary>
    public static void Purchase(PurchaseKind product) => Purchase(Order.For(product));

    /// <param name="whenPaid">Runs with the goods there, and never when the player says no: until then the popup that sells stays.</param>
    public static void Purchase(Order order, Action? whenPaid = null)
    {
        if (!PaymentServiceExists())
        {
            Log.Warning("Payment service is not initialized!");
            return;
        }
        if (order.product != order.chosen)
            Log.Info($"Purchase {(order.offer == null ? "custom price" : "special offer")}: {order.chosen} -> {order.product}");
        order.whenPaid = whenPaid;
        The.paymentService!.Purchase(order);
    }

    /// <summary>Hands over the goods of an order that is paid for.</summary>
    public static void PurchaseMade(Order order)
    {
        RewardFlight.Start(GiveGoods(order));
        Wealth.SaveCurrentState();
        GuiBase.UpdateAllResourceListeners();
        if (order.offer != null) SpecialSaleManager.OnPurchaseMade(order.offer);
        // First, or events for those who have paid would miss the first purchase.
        Auth.SetPurchasedFlag();
        Integration.instance?.ProcessStoredSpecialEvents();
    }

    /// <summary>Answers what the player is shown of them.</summary>
    static Reward GiveGoods(Order order)
    {
        if (!order.IsBundle && GiveAccount(order) is { } given) return given;
        if (GlobalSetup.GiveNoAds(order.product))
        {
            EndAds(WealthType.NO_ADS);
            Log.Info("Give No_ADS account");
        }
        if (order.offer is { } offer && SpecialSaleManager.GiveRewards(offer)) return new Reward(1, offer.rewards!.OfType<Reward>());
        return new Reward(RewardType.RUBIES, ApplyRubyMultiplier(order.rubies)).Process(TransactionType.PurchaseRubies);
    }

    /// <summary>What is no pack of rubies: accounts, subscriptions, hours of lives.</summary>
    static Reward? GiveAccount(Order order)
    {
        switch (order.chosen)
        {
            case PurchaseKind.premium_account or PurchaseKind.premium_account_subscription:
                EndAds(order.chosen == PurchaseKind.premium_account ? WealthType.PREMIUM_ACCOUNT : WealthType.PREMIUM_ACCOUNT_SUBSCRIPTION);
                GivePremiumBonuses();
                return new Reward(RewardType.UNLIMITED_LIVES, 0);
            case PurchaseKind.no_ads:
                EndAds(WealthType.NO_ADS);
                return new Reward(RewardType.NOADS, 0);
            case PurchaseKind.vip_subscription_weekly or PurchaseKind.vip_subscription_monthly:
                ApplyVipSubscriptionPerks(order.chosen);
                Wealth.Add(WealthType.RUBIES, order.rubies, TransactionType.PurchasePremium);
                return new Reward(1, [new Reward(RewardType.RUBIES, order.rubies), new Reward(RewardType.UNLIMITED_LIVES, 0)]);
        }
        return HoursOfLives(order.chosen) is > 0 and int hours ? new Reward(RewardType.UNLIMITED_LIVES, hours).Process() : null;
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
