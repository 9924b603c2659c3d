using System.Globalization;
using System.Text.RegularExpressions;

namespace Mirelglow.Backend;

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

    /// <summary>How many levels each campaign has.</summary>
    public static readonly IReadOnlyDictionary<string, int> LevelsOf = new Dictionary<string, int>
    {
        ["FirstCampaign"] = 2, ["SecondCampaign"] = 9, ["ThirdCampaign"] = 16, ["FourthCampaign"] = 9, ["FifthCampaign"] = 1,
        ["SixthCampaign"] = 5, ["SeventhCampaign"] = 11, ["EighthCampaign"] = 11, ["NinthCampaign"] = 16,
    };

    public static bool IsLevel(string id) => id.Split('-') is [var campaign, var index]
        && int.TryParse(index, CultureInfo.InvariantCulture, out int number)
        && number >= 1 && number <= LevelsOf.GetValueOrDefault(campaign);

    /// <summary>One of the terms that a filter joins with ampersands.</summary>
    public static bool IsFilter(string term) => FilterForm().IsMatch(term);

    [GeneratedRegex(@"^(every|none|premium|(non-)?purchased|(platform|partner|matchversion|notversion).+"
        + @"|levels-completed(-less-than)?\d*|levels-completed-range\d+-\d+)$")]
    private static partial Regex FilterForm();

    static string[] Words(string text) => text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
}
