/*
 * Decides by a filter text whether an event applies to the player. DoesFilterStringAplly cuts the
 * text at '&' and wants CheckSingleFilter to hold for each term that isn't blank. That method
 * compares whole words first, then looks for a keyword at the term's start and takes the rest as
 * its argument. A term that is unknown or can't be read fails, and the whole filter with it, while
 * an empty filter lets the event through.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Mirelglow;

/// <summary>Tells whether an event of the server is meant for this player, by a text like "non-purchased&amp;levels-completed12".</summary>
public static class SpecialEventFilter
{
    public const string Every = "every", None = "none", Premium = "premium", Purchased = "purchased", NonPurchased = "non-purchased";

    /// <summary>What they ask for follows without a blank.</summary>
    public const string Partner = "partner", Platform = "platform", VersionMatch = "matchversion", NotVersion = "notversion",
        LevelsCompleted = "levels-completed", LevelsCompletedLessThan = "levels-completed-less-than",
        LevelsCompletedRange = "levels-completed-range";

    /// <summary>
    /// Used where "levels-completed" or "levels-completed-less-than" stands without a number; a
    /// range has no such default.
    /// </summary>
    public const int DefaultLevelCount = 20;
    public const char DeviceFilterSplitSeparator = '&';

    // The pattern comes from outside, and must not hold up the game.
    static readonly TimeSpan longestMatch = TimeSpan.FromSeconds(1);

    static int Completed => ProgressLogic.GetTotalCompletedLevelsCount(The.progress);

    /// <summary>All terms must hold.</summary>
    public static bool DoesFilterStringAplly(string? filter)
    {
        if (!string.IsNullOrEmpty(filter))
            return filter.Split(DeviceFilterSplitSeparator).All(term => string.IsNullOrWhiteSpace(term) || CheckSingleFilter(term));
        Log.Error("No device filter specified!");
        return true;
    }

    public static bool CheckSingleFilter(string term)
    {
        if (term == None) return false;
        if (term == Every) return true;
        if (term == Premium) return Wealth.IsPremiumAccount();
        // Without a login HasPurchased answers null, which equals neither true nor false, so both
        // words fail.
        if (term is Purchased or NonPurchased) return HasPurchased() == (term == Purchased);
        if (After(Platform) is { } platform) return platform != "" ? platform == Device.Facts.PlatformName : Unreadable("PlatformFilter");
        // A player without a partner ends in Unreadable too, so the term fails there with a logged
        // error.
        if (After(Partner) is { } partner)
            return Auth.GetCurrentPartnerKind() != PartnerKind.None && EnumText.TryParse(partner, out PartnerKind kind)
                ? PartnerDeviceFilter(kind) : Unreadable(nameof(PartnerDeviceFilter));
        if (After(NotVersion) is { } unwanted)
            return TryVersion(NonVersionDeviceFilter, unwanted) ?? Unreadable(nameof(NonVersionDeviceFilter));
        // The two longer words first: they begin like the third.
        if (After(LevelsCompletedLessThan) is { } most)
            return LevelCount(most) is { } limit
                ? LevelsCompletedLessThanDeviceFilter(limit)
                : Unreadable(nameof(LevelsCompletedLessThanDeviceFilter));
        // "levels-completed-range10-20" gives 10 and 20, and holds for 10 to 19 completed levels.
        // Parts after the second are ignored; a minus before the first number leaves that part
        // empty, hence unreadable.
        if (After(LevelsCompletedRange) is { } range)
            return range.Split('-') is [var first, var second, ..] && Number(first) is { } start && Number(second) is { } end
                ? LevelsCompletedRangeDeviceFilter(start, end) : Unreadable(nameof(LevelsCompletedRangeDeviceFilter));
        if (After(LevelsCompleted) is { } least)
            return LevelCount(least) is { } count ? LevelsCompletedDeviceFilter(count) : Unreadable(nameof(LevelsCompletedDeviceFilter));
        // "matchversion1.4*" becomes the pattern ^1\.4.* and holds for 1.4.2 as well as for 1.40.
        // An unknown term ends here too: After gives null, and the result is false without a log
        // entry.
        return After(VersionMatch) is { } wanted && (TryVersion(DeviceVersionMatch, wanted) ?? Unreadable(nameof(DeviceVersionMatch)));

        // Null means that the term has another keyword, an empty text that the keyword stands
        // bare; the tests above rely on the difference.
        string? After(string keyword) => term.StartsWith(keyword, StringComparison.Ordinal) ? term[keyword.Length..] : null;

        bool Unreadable(string test)
        {
            Log.Error($"Could not parse {test}: {term}");
            return false;
        }
    }

    public static bool LevelsCompletedDeviceFilter(int levelCount) => Completed >= levelCount;
    public static bool LevelsCompletedLessThanDeviceFilter(int levelCount) => Completed < levelCount;
    public static bool LevelsCompletedRangeDeviceFilter(int startLevel, int endLevel) => startLevel <= Completed && Completed < endLevel;
    public static bool PartnerDeviceFilter(PartnerKind partnerKind) => partnerKind == Auth.GetCurrentPartnerKind();

    /// <summary>The game's version begins like the pattern, in which a star stands for anything.</summary>
    public static bool DeviceVersionMatch(string pattern) =>
        Regex.IsMatch(The.config.Version ?? "", "^" + pattern.Replace(".", @"\.").Replace("*", ".*"), RegexOptions.None, longestMatch);

    /// <summary>
    /// An exception passes through here instead of turning into true, so that TryVersion can fail
    /// the term for a bad pattern.
    /// </summary>
    public static bool NonVersionDeviceFilter(string pattern) => !DeviceVersionMatch(pattern);

    /// <summary>
    /// Null stands for a pattern that can't be used: regex signs other than the dot and the star
    /// keep their meaning, so a lone "(" throws an ArgumentException, and a slow match times out.
    /// </summary>
    static bool? TryVersion(Func<string, bool> test, string pattern)
    {
        try
        {
            return test(pattern);
        }
        catch (Exception error) when (error is ArgumentException or RegexMatchTimeoutException)
        {
            return null;
        }
    }

    static bool? HasPurchased()
    {
        if (Auth.loginData is { } login) return login.loginToken?.hasPurchased ?? false;
        Log.Error("SpecialEventFilter: We received a filter but we are not logged in ?");
        return null;
    }

    static int? LevelCount(string text) => text == "" ? DefaultLevelCount : Number(text);
    static int? Number(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : null;
}
