namespace Mirelglow;

/// <summary>Whether advertisements fit now, and offers that come up now and then.</summary>
public static class TarvikHelper
{
    const int ChecksBetweenRateOffers = 50;

    /// <summary>Never to players who have paid, and never offline.</summary>
    public static bool ShouldShowAdsNow() =>
        Net.IsReachable() && The.setup.IsShowAdsInCurrentPlatform && !Wealth.IsNoAdsAccount() && !Wealth.IsPremiumAccount()
        && Prefs.GetInt(PrefsKind.noads, 0) != 1;

    public static void CheckTarvikOffers() => CheckRateOffer();

    /// <summary>Asks players who stay to rate the game.</summary>
    public static void CheckRateOffer()
    {
        if (The.levelAbstract == null)
        {
            Log.Info("Wrong level for rate - null!:");
            return;
        }
        int checks = Prefs.GetInt(PrefsKind.ratelevel, 0) + 1;
        bool isDue = checks > ChecksBetweenRateOffers;
        Prefs.SetInt(PrefsKind.ratelevel, isDue ? 0 : checks);
        if (isDue && RateGamePopup.MayAsk) RateGamePopup.ShowPopup(null);
    }
}
