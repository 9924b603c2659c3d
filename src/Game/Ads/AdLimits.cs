using System.Globalization;

namespace Mirelglow;

/// <summary>
/// How often a place may show an advertisement: a waiting time, so many in a row, so many a day, or every so manieth chance.
/// </summary>
static class AdLimits
{
    /// <summary>In seconds of Unix time; kept by place, whatever its configuration.</summary>
    public static int GetLastShownAt(VideoAdsPlace place) => Store.Get(LastShownKey(place), 0);
    public static void SetLastShownAt(VideoAdsPlace place, int seconds) => Store.Set(LastShownKey(place), seconds);

    static string LastShownKey(VideoAdsPlace place) => "EngineAdsLastShown_" + EnumText.Name(place);
    static string WatchedKey(VideoAdEvent config) => string.Create(CultureInfo.InvariantCulture, $"EngineAdsWithId{config.id}WatchedTimes");
    static string MidnightKey(VideoAdEvent config) => string.Create(CultureInfo.InvariantCulture, $"EngineAdsMidnight_{config.id}");

    public static void CountWatched(VideoAdEvent config) => Store.Set(WatchedKey(config), Store.Get(WatchedKey(config), 0) + 1);

    public static bool IsCooledDown(VideoAdsPlace place, VideoAdEvent config) => CoolingTime(place, config) == TimeSpan.Zero;

    static TimeSpan CoolingTime(VideoAdsPlace place, VideoAdEvent config) =>
        Timestamp.OfUnix(GetLastShownAt(place)).LeftOf(TimeSpan.FromSeconds(config.cooldownSeconds));

    /// <summary>Until the place may show again: after the waiting time, or on the next day.</summary>
    public static TimeSpan TimeLeft(VideoAdsPlace place, VideoAdEvent config) =>
        CheckLimit(place, config, modify: false) ? CoolingTime(place, config) : Timestamp.OfUnix(GetMidnight(config)).Until;

    /// <param name="modify">Counts this as a chance.</param>
    public static bool CheckLimit(VideoAdsPlace place, VideoAdEvent config, bool modify)
    {
        if (!CheckLimitPerLevel(place, config) || !CheckLimitPerDay(config)) return false;
        bool isTurn = config.showPeriod <= 0 || (config.timesShown + 1) % config.showPeriod == 0;
        if (!modify) return isTurn;
        config.timesShown++;
        Log.Info($"CheckLimit for {place} timesShown:{config.timesShown} result: {isTurn}");
        return isTurn;
    }

    // The loading screen's number is the seconds for which its banner stays.
    static bool CheckLimitPerLevel(VideoAdsPlace place, VideoAdEvent config) =>
        config.limitAtOnce == 0 || config.timesShown < config.limitAtOnce || place == VideoAdsPlace.LoadingScreen;

    static bool CheckLimitPerDay(VideoAdEvent config) =>
        config.limitPerDay == 0 || !IsSameDay(config) || Store.Get(WatchedKey(config), 0) < config.limitPerDay;

    /// <summary>False once, when a new day has begun.</summary>
    static bool IsSameDay(VideoAdEvent config)
    {
        if (GetMidnight(config) >= Utils.GetUnixTime()) return true;
        Store.Set(MidnightKey(config), NextMidnight());
        Store.Set(WatchedKey(config), 0);
        return false;
    }

    static int GetMidnight(VideoAdEvent config)
    {
        string key = MidnightKey(config);
        if (!Store.Has(key)) Store.Set(key, NextMidnight());
        return Store.Get(key, 0);
    }

    // The player's midnight, read as if the clock stood in London; stored days depend on that. In the west that moment has passed by the
    // evening, and every video would begin a new day.
    static int NextMidnight()
    {
        var now = Timestamp.Now;
        int today = Math.Max(now.LocalDate.DayNumber, DateOnly.FromDateTime(now.Utc).DayNumber);
        return Utils.GetUnixTime(DateOnly.FromDayNumber(today + 1).ToDateTime(TimeOnly.MinValue));
    }
}
