namespace Mirelglow;

public static partial class Wealth
{
    public static bool HasEnchant(WealthType itemType) => playerWealth?.HasEnchant(itemType) ?? false;

    /// <summary>None for what has no end, and for what the player hasn't got.</summary>
    public static Timestamp? GetEnchantExpiration(WealthType itemType) => playerWealth?.GetEnchantExpiration(itemType);

    public static bool IsPremiumAccount() =>
        HasEnchant(WealthType.PREMIUM_ACCOUNT) || HasEnchant(WealthType.PREMIUM_ACCOUNT_SUBSCRIPTION)
        || HasEnchant(WealthType.VIP_SUBSCRIPTION_MONTHLY) || HasEnchant(WealthType.VIP_SUBSCRIPTION_WEEKLY);

    public static bool IsNoAdsAccount() => HasEnchant(WealthType.NO_ADS);
    public static bool AllowPremiumAccount() => The.config.HasFlag(Flag.VipEnabled);

    /// <summary>Adds time to what is left.</summary>
    public static void GiveEnchant(WealthType itemType, TimeSpan expiresIn)
    {
        Record.GiveEnchant(itemType, expiresIn);
        ReportConsume(itemType, 1, 1, TransactionType.PurchaseLives);
        OnRubiesChanged();
    }

    /// <summary>For ever.</summary>
    public static void GiveEnchant(WealthType itemType)
    {
        Record.GiveEnchant(itemType);
        ReportConsume(itemType, 1, 1, TransactionType.PurchaseLives);
        OnRubiesChanged();
    }

    public static void GiveEnchantLocally(WealthType itemType, TimeSpan expiresIn)
    {
        Record.GiveEnchant(itemType, expiresIn);
        OnRubiesChanged();
    }

    public static void GiveEnchantLocally(WealthType itemType)
    {
        Record.GiveEnchant(itemType);
        OnRubiesChanged();
    }

    public static void RemoveEnchant(WealthType itemType)
    {
        Record.RemoveEnchant(itemType);
        OnRubiesChanged();
        if (itemType is WealthType.VIP_SUBSCRIPTION_MONTHLY or WealthType.VIP_SUBSCRIPTION_WEEKLY) CancelSubscription(itemType);
    }

    /// <summary>A store behind the server would go on charging, so it is told until it has agreed.</summary>
    public static void CancelSubscription(WealthType subscriptionType)
    {
        Store.Set(CancellationKey(subscriptionType), 1);
        FrameSave.Ask();
        SendCancellations();
    }

    public static void SendCancellations()
    {
        foreach (var type in (ReadOnlySpan<WealthType>)[WealthType.VIP_SUBSCRIPTION_MONTHLY, WealthType.VIP_SUBSCRIPTION_WEEKLY])
        {
            if (!Store.Has(CancellationKey(type))) continue;
            if (HasEnchant(type)) Store.Delete(CancellationKey(type));                  // bought anew
            else Server.SendPostRequest(Server.WrapRequest(new CancelSubscriptionRequest { subscriptionType = type }), answer =>
            {
                if (WWWRequestEncoder.IsConfirmed(answer, out _)) Store.Delete(CancellationKey(type));
            });
        }
    }

    static string CancellationKey(WealthType subscription) => "cancelled" + EnumText.Name(subscription);
}
