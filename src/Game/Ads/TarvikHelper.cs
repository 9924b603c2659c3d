using System.Globalization;

namespace Mirelglow;

/// <summary>Whether advertisements fit now, and offers that come up now and then.</summary>
public static class TarvikHelper
{
    const int ChecksBetweenInvites = 5, LastLevelWithoutInvites = 24;
    /// <summary>As the count of checks: the player has invited somebody.</summary>
    const int NeverInviteAgain = 100;

    static int ChecksBetweenRateOffers => The.config.HasFlag(Flag.Mirelglow) ? 50 : 9;

    /// <summary>Never to players who have paid, and never offline.</summary>
    public static bool ShouldShowAdsNow() =>
        Net.IsReachable() && The.setup.IsShowAdsInCurrentPlatform && !Wealth.IsNoAdsAccount() && !Wealth.IsPremiumAccount()
        && Prefs.GetInt(PrefsKind.noads, 0) != 1;

    /// <summary>Only once a server has named where they come from.</summary>
    public static bool ShowHouseAdsNow(HouseAdsManager.HouseAdType type) =>
        !string.IsNullOrEmpty(type == HouseAdsManager.HouseAdType.LandingPromo ? The.config.houseAdsBigUrl : The.config.houseAdsSmallUrl)
        && ShouldShowAdsNow();

    /// <inheritdoc cref="ShowHouseAdsNow"/>
    public static bool ShowMoreGames() => !string.IsNullOrEmpty(The.config.moreGamesUrl);

    public static bool ShowRatePopup() => true;
    public static bool ShowNoAdsPopup() => false;

    /// <summary>One offer at most.</summary>
    public static void CheckTarvikOffers() => CheckInviteFriends(rateShown: CheckRateOffer());

    /// <summary>Asks players who stay to rate the game, and answers whether it did. While the story has the stage, it waits.</summary>
    public static bool CheckRateOffer()
    {
        if (The.levelAbstract == null)
        {
            Log.Info("Wrong level for rate - null!:");
            return false;
        }
        int checks = Prefs.GetInt(PrefsKind.ratelevel, 0) + 1;
        bool isDue = checks > ChecksBetweenRateOffers && !Storytelling.IsRunning;
        Prefs.SetInt(PrefsKind.ratelevel, isDue ? 0 : checks);
        if (!isDue || !RateGamePopup.MayAsk) return false;
        RateGamePopup.ShowPopup(null);
        return true;
    }

    /// <summary>Asks players who have come far without any friend to invite some.</summary>
    /// <param name="rateShown">The offer waits for the next check.</param>
    public static void CheckInviteFriends(bool rateShown)
    {
        int checks = Prefs.GetInt(PrefsKind.SkipInvite, 0), level = ProgressLogic.HighestUnlockedLevel;
        Log.Info($"Friends supported: {Friends.IsFriendsSupported()}, count: {Friends.GetFriendsCount()}, SkipInvite: {checks}");
        if (!Net.IsReachable() || !Friends.IsFriendsSupported() || Friends.GetFriendsCount() != 0 || checks == NeverInviteAgain
            || level == 0) return;
        bool isEarly = level <= LastLevelWithoutInvites;
        bool isDue = !isEarly && checks > ChecksBetweenInvites && !rateShown && !Storytelling.IsRunning;
        // One that is put off stays due.
        Prefs.SetInt(PrefsKind.SkipInvite, isEarly ? ChecksBetweenInvites : isDue ? 1 : Math.Min(checks, ChecksBetweenInvites) + 1);
        if (isDue) InviteFriendsSimplePopup.ShowPopup(null);
    }

    /// <summary>Every second time that it is asked.</summary>
    public static bool NeedShowFullscreenAd()
    {
        bool isDue = NeedPreloadFullscreenAd();
        Prefs.SetInt(PrefsKind.nextad, isDue ? 0 : 1);
        if (isDue) Prefs.Save();
        return isDue;
    }

    public static bool NeedPreloadFullscreenAd() => Prefs.GetInt(PrefsKind.nextad, 0) > 0;

    /// <summary>A desktop keeps no list of apps, so the local settings name them, with commas between.</summary>
    public static bool IsApplicationInstalled(string packageName) =>
        LocalSettings.Get("installedApps").Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
            .Contains(packageName);

    /// <param name="price">One that is no number counts as 0.</param>
    public static void OnPurchaseMade(string itemId, string price, string currency)
    {
        Log.Info($"Purchase made: {itemId} {price} {currency}");
        if (UniversalAnalytics.instance == null) return;
        bool isNumber = double.TryParse(price, NumberStyles.Number, CultureInfo.InvariantCulture, out double number);
        double amount = isNumber && double.IsFinite(number) ? number : 0;
        OutsideService.UniversalAnalytics.LogEvent("item",
        [
            new("transaction", Guid.NewGuid().ToString()), new("name", itemId), new("code", itemId), new("price", amount),
            new("quantity", 1), new("category", ""), new("currency", currency),
        ]);
    }
}
