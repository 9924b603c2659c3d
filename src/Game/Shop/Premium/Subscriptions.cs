namespace Mirelglow;

/// <summary>The two VIP subscriptions. The wallet says which are held, the store until when.</summary>
public static class Subscriptions
{
    public static ReadOnlySpan<PurchaseKind> All => [PurchaseKind.vip_subscription_monthly, PurchaseKind.vip_subscription_weekly];

    /// <summary>None for other products.</summary>
    public static WealthType? EnchantOf(PurchaseKind product) => product switch
    {
        PurchaseKind.vip_subscription_weekly => WealthType.VIP_SUBSCRIPTION_WEEKLY,
        PurchaseKind.vip_subscription_monthly => WealthType.VIP_SUBSCRIPTION_MONTHLY,
        _ => null,
    };

    /// <summary>Of one period; 0 for other products.</summary>
    public static int DaysOf(PurchaseKind product) => product switch
    {
        PurchaseKind.vip_subscription_weekly => 7,
        PurchaseKind.vip_subscription_monthly => 30,
        _ => 0,
    };

    public static bool IsHeld(PurchaseKind product) => EnchantOf(product) is { } enchant && Wealth.HasEnchant(enchant);

    /// <summary>Boosters cost what the better of the held subscriptions says. Prices are not saved, so each start needs this.</summary>
    public static void SyncBoosterPrices()
    {
        The.rubySetup.ResetBoosterDiscount();
        foreach (var product in All)
        {
            if (!IsHeld(product)) continue;
            The.rubySetup.ApplyBoosterDiscount(GlobalSetup.GetBoosterDiscount(product));
            return;
        }
    }

    /// <summary>In the store, in the wallet and on the server.</summary>
    public static void End(PurchaseKind product)
    {
        Checkout.instance?.Cancel(product);
        if (!IsHeld(product)) return;
        Wealth.RemoveEnchant(EnchantOf(product)!.Value);
        Wealth.SaveCurrentState();
        SyncBoosterPrices();
        GuiBase.UpdateAllResourceListeners();
    }
}
