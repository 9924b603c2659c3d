/*
 * Holds the names that catalogue values can be checked against, as Bonus does with Boosters and
 * Items, and builds the list of levels from files embedded in the assembly. The lists are static
 * fields of one class, so they are filled together, level files included, and an exception while
 * reading one level makes the whole class unusable. IsLevel looks ids up in the finished list,
 * while filters, which carry values of their own, are matched by a pattern.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Mirelglow.Backend;

/// <param name="Index">Counted from 1 within its campaign.</param>
/// <param name="FirstStar">The score that it takes.</param>
public sealed record GameLevel(string Campaign, int Index, int FirstStar, int ThirdStar)
{
    /// <summary>
    /// The third level of the first campaign is FirstCampaign-3.
    /// </summary>
    public string Id => $"{Campaign}-{Index}";
}

/// <summary>
/// The names by which the catalogue may call what games know: a mistyped one would do nothing, and nobody would learn why.
/// </summary>
public static partial class GameNames
{
    public static readonly string[] Products = Words("""
        no_ads premium_account premium_account_subscription purchase_10_coins purchase_25_coins
        purchase_150_coins purchase_350_coins purchase_800_coins purchase_1700_coins purchase_3550_coins purchase_4700_coins
        purchase_1h_unlimitedlives purchase_48h_unlimitedlives purchase_72h_unlimitedlives limited_offer_n1 limited_offer_n2
        limited_offer_n3 limited_offer_s1 limited_offer_s2 limited_offer_s3 limited_offer_starterpack limited_offer_holiday
        vip_subscription_weekly vip_subscription_monthly
        """);

    public static readonly string[] DailyQuests = Words("""
        Collect_500_normal_green Collect_500_normal_red Collect_500_normal_yellow Collect_500_normal_violet
        Collect_500_normal_orange Collect_10_mega Collect_20_line Collect_20_harvest Collect_100_jelly Collect_100_creme
        Collect_50_moving_jelly Collect_20_cake Collect_1000_normal_green Collect_1000_normal_red Collect_1000_normal_yellow
        Collect_1000_normal_violet Collect_1000_normal_orange Collect_20_mega Collect_40_line Collect_40_harvest
        Collect_200_jelly Collect_200_creme Collect_75_moving_jelly Collect_40_cake Collect_1500_normal_green
        Collect_1500_normal_red Collect_1500_normal_yellow Collect_1500_normal_violet Collect_1500_normal_orange
        Collect_200_normal_blue Collect_30_mega Collect_50_line Collect_50_harvest Collect_300_jelly Collect_300_creme
        Collect_100_moving_jelly Collect_50_cake Earn_300k_score Beat_score_2 Use_booster_1 10_Moves_left_5 Earn_600k_score
        Beat_score_5 Use_booster_3 10_Moves_left_10 Earn_900k_score Beat_score_10 Use_booster_5 10_Moves_left_15
        """);

    public static readonly string[] VideoPlaces = Words("""
        BeforeLose WorldMapAndShop LoseLevelAuto WinLevelAuto ScheduledGift LoadingScreen DoubleReward SkipLevel LoseLevelButton GiftBox
        GiftBoxAds AfterLoseLevelAuto AfterWinLevelAuto AutoGiftBox
        """);

    /// <summary>Those that a desktop game has.</summary>
    public static readonly string[] VideoSources = ["None", "IronSource", "TarvikHouseAds"];

    public static readonly string[] Boosters = Words("AddMoves Shuffle Joker Mega Killer AddTime");

    public static readonly string[] Items = Words("Crown DeadlyRuby Ring Ruby RubyRing UltimateRuby UnlockerRuby RubyMultiplier");

    /// <summary>
    /// Their order here is the order of Levels, and each name is also the beginning of its level
    /// files' names. A name that begins with another's whole name would have its levels counted in
    /// both campaigns.
    /// </summary>
    public static readonly string[] Campaigns = Words("""
        FirstCampaign SecondCampaign ThirdCampaign FourthCampaign FifthCampaign SixthCampaign SeventhCampaign EighthCampaign NinthCampaign
        """);

    /// <summary>All levels, in the order in which they are played, as the game's own files have them.</summary>
    public static readonly IReadOnlyList<GameLevel> Levels = [.. Campaigns.SelectMany(ReadCampaign)];

    /// <summary>
    /// Case matters, and the number must be written as Id writes it: FirstCampaign-03 is not found.
    /// </summary>
    public static bool IsLevel(string id) => Levels.Any(level => level.Id == id);

    static IEnumerable<GameLevel> ReadCampaign(string campaign)
    {
        var files = typeof(GameNames).Assembly;
        // A level's index is its place in ordinal order, not a number read from its name. In that
        // order 10 comes before 2, so numbers in file names keep their sequence only when padded
        // to equal length.
        return files.GetManifestResourceNames().Where(name => name.StartsWith($"levels/{campaign}", StringComparison.Ordinal))
            .Order(StringComparer.Ordinal).Select((name, before) =>
            {
                using var reader = new StreamReader(files.GetManifestResourceStream(name)!);
                // The first line of exactly four words that begins with score counts; a file
                // without one throws. Splitting into words also drops a carriage return at the
                // line's end.
                string[] score = reader.ReadToEnd().Split('\n').Select(Words).First(static words => words is ["score", _, _, _]);
                int firstStar = int.Parse(score[1], CultureInfo.InvariantCulture);
                // The last word is a factor on the first star's score, not a score itself: "score
                // 1000 1.5 2.5" gives 1000 and 2500. The cast drops any fraction.
                return new GameLevel(campaign, before + 1, firstStar,
                    (int)(float.Parse(score[3], CultureInfo.InvariantCulture) * firstStar));
            });
    }

    /// <summary>One of the terms that a filter joins with ampersands.</summary>
    public static bool IsFilter(string term) => FilterForm().IsMatch(term);

    /// <summary>
    /// Matches a single term from end to end, so a joined filter has to be split first. The words
    /// platform, partner, matchversion and notversion need something after them, while the number
    /// after levels-completed may be left out; a range needs both, as in
    /// levels-completed-range10-20.
    /// </summary>
    [GeneratedRegex(@"^(every|none|premium|(non-)?purchased|(platform|partner|matchversion|notversion).+"
        + @"|levels-completed(-less-than)?\d*|levels-completed-range\d+-\d+)$")]
    private static partial Regex FilterForm();

    /// <summary>
    /// A null separator splits at any white space, so line breaks in the lists above part names
    /// just as spaces do.
    /// </summary>
    static string[] Words(string text) => text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
}
