/*
 * Builds the price table of one partner, in the shape that PartnerConfig.prices holds. Of asks
 * List for the partner's products and copies them, in order, into a new dictionary. List picks one
 * arm of a switch; an arm spells its products out through Item, or splices in the seven usual
 * packs through Rubies or Coins, which differ in product names and both take their amounts from
 * Packs. Item fills in the defaults and hands everything to ItemPrice.ConstructWithDiscount.
 * Nothing is kept between calls, so the tables here are the whole source of the result.
 */
using static Mirelglow.PurchaseKind;

namespace Mirelglow;

/// <summary>What each partner sells, in the order in which its store lists the products.</summary>
static class PartnerPrices
{
    /// <summary>
    /// A partner that has no arm in List gets an empty dictionary, not null and not an exception,
    /// so a newly added PartnerKind sells nothing until it is given an arm. Hidden products are not
    /// filtered out: they are in the result with their flag set, and code that wants just the
    /// visible ones has to look at that flag. For WindowsPhone the result has nine entries: no_ads
    /// and premium_account, both hidden, at positions 0 and 1, then the seven coin packs at
    /// positions 2 to 8.
    /// </summary>
    public static OrderedDictionary<PurchaseKind, ItemPrice> Of(PartnerKind partner)
    {
        // A new dictionary is made for each call, so a caller may add, remove or replace entries
        // in its own without changing what a later call returns. That matters because the prices
        // end up in a configuration object that can be changed while the game runs. It also means
        // that two calls for the same partner give equal content but not the same object, so a
        // change made in one result has to be carried over by hand if another holder should see
        // it.
        var prices = new OrderedDictionary<PurchaseKind, ItemPrice>();
        // Add keeps the order of the list and throws ArgumentException when a product comes twice,
        // where assigning through the indexer would silently let the later price win. The spliced
        // packs count too: an arm with Rubies() must not also name purchase_55_rubies itself, and
        // one with Coins() must not name purchase_25_coins. Such a mistake shows up only when that
        // partner is asked for, because the switch evaluates no other arm; after editing an arm,
        // call Of for each partner it serves.
        foreach (var (product, price) in List(partner)) prices.Add(product, price);
        // The position of an entry is part of the result, since the store lists products in this
        // order. Sorting by price or by PurchaseKind would change what players see, and partners
        // differ on purpose of their tables: limited_offer_n3 follows limited_offer_n2 for
        // Facebook, but comes after limited_offer_s3 for PlaystoreAndroid.
        return prices;
    }

    /// <summary>
    /// The number after the product is the price in the partner's own unit, then come the rubies
    /// and the bonus. Vk's purchase_55_rubies costs 5, counts as 1.16 dollars and carries 50 rubies
    /// plus 5. The amounts come from these arguments and not from the product's name: Inbox sells
    /// purchase_30_coins with 25 rubies. Without usd the dollar price equals the price, so give it
    /// wherever the unit is not the dollar. Only null is replaced, so Nopay's explicit 0 stays 0.
    /// Several partners can share an arm, and an edit there reaches all of them.
    /// </summary>
    static IEnumerable<(PurchaseKind, ItemPrice)> List(PartnerKind partner) => partner switch
    {
        PartnerKind.Cheats =>
        [
            Item(no_ads, 0.99f, usd: 4.99f, hidden: true),
            Item(premium_account, 4.99f, hidden: true),
            Item(premium_account_subscription, 2.99f, hidden: true),
            .. Rubies(),
        ],
        PartnerKind.Kelvor or PartnerKind.KelvorStandalone or PartnerKind.Samsung or PartnerKind.Fog
            or PartnerKind.NotDoppler or PartnerKind.WildTangent or PartnerKind.OkAndroid or PartnerKind.ToomkyGames =>
        [
            Item(no_ads, 1.99f, usd: 4.99f, hidden: true),
            Item(premium_account, 4.99f, hidden: true),
            .. Rubies(),
        ],
        PartnerKind.Inbox =>
        [
            Item(no_ads, 1.83f, usd: 2.83f, hidden: true),
            Item(premium_account, 2.83f, hidden: true),
            Item(purchase_30_coins, 0.37f, 25),
            Item(purchase_55_rubies, 0.67f, 50, 5),
            Item(purchase_120_rubies, 1.41f, 100, 20),
            Item(purchase_260_rubies, 2.83f, 200, 60),
            Item(purchase_700_rubies, 7.11f, 500, 200),
            Item(purchase_1500_rubies, 14.22f, 1000, 500),
        ],
        PartnerKind.Facebook =>
        [
            Item(no_ads, 1.99f, usd: 4.99f, hidden: true),
            Item(premium_account, 4.99f, hidden: true),
            Item(purchase_10_coins, 0.5f, 10, hidden: true),
            .. Rubies(),
            Item(limited_offer_n1, 1.99f, 550, hidden: true, noAds: true, discount: 90),
            Item(limited_offer_n2, 3.99f, 600, hidden: true, noAds: true, discount: 80),
            Item(limited_offer_n3, 4.99f, 200, hidden: true, noAds: true, discount: 55),
            Item(limited_offer_s1, 7.99f, 520, hidden: true, noAds: true, discount: 50),
            Item(limited_offer_s2, 19.99f, 1170, hidden: true, noAds: true, discount: 40),
            Item(limited_offer_s3, 39.99f, 2145, hidden: true, noAds: true, discount: 30),
            Item(limited_offer_holiday, 0f, hidden: true),
        ],
        PartnerKind.AppStoreiOS =>
        [
            Item(no_ads, 0.99f, usd: 4.99f),
            Item(premium_account, 4.99f, hidden: true),
            Item(purchase_10_coins, 0.5f, 10, hidden: true, noAds: true),
            .. Coins(),
            Item(purchase_48h_unlimitedlives, 2.99f, hidden: true, noAds: true),
            Item(purchase_72h_unlimitedlives, 2.99f, hidden: true, noAds: true),
            Item(purchase_1h_unlimitedlives, 2.99f, hidden: true, noAds: true),
            Item(limited_offer_n1, 1.99f, 550, hidden: true, discount: 90),
            Item(limited_offer_n2, 3.99f, 600, hidden: true, discount: 80),
            Item(limited_offer_n3, 4.99f, 110, usd: 1.99f, hidden: true, discount: 50),
            Item(limited_offer_s1, 7.99f, 520, hidden: true, discount: 50),
            Item(limited_offer_s2, 19.99f, 1170, hidden: true, discount: 40),
            Item(limited_offer_s3, 39.99f, 2145, hidden: true, discount: 30),
            Item(limited_offer_holiday, 0f, hidden: true),
            Item(limited_offer_starterpack, 4.99f, 200, hidden: true, discount: 55),
        ],
        PartnerKind.PlaystoreAndroid =>
        [
            Item(no_ads, 0.99f, usd: 4.99f, hidden: true, noAds: true),
            Item(premium_account, 4.99f, hidden: true, noAds: true),
            Item(premium_account_subscription, 2.99f, hidden: true, noAds: true),
            Item(purchase_10_coins, 0.5f, 10, hidden: true, noAds: true),
            .. Coins(noAds: true),
            Item(purchase_48h_unlimitedlives, 2.99f, hidden: true, noAds: true),
            Item(purchase_72h_unlimitedlives, 2.99f, hidden: true, noAds: true),
            Item(purchase_1h_unlimitedlives, 2.99f, hidden: true, noAds: true),
            Item(limited_offer_n1, 1.99f, 550, hidden: true, noAds: true, discount: 90),
            Item(limited_offer_n2, 3.99f, 600, hidden: true, noAds: true, discount: 80),
            Item(limited_offer_s1, 7.99f, 520, hidden: true, noAds: true, discount: 50),
            Item(limited_offer_s2, 19.99f, 1170, hidden: true, noAds: true, discount: 40),
            Item(limited_offer_s3, 39.99f, 2145, hidden: true, noAds: true, discount: 30),
            Item(limited_offer_n3, 4.99f, 200, hidden: true, discount: 55),
            Item(limited_offer_starterpack, 4.99f, 200, hidden: true, discount: 55),
            Item(limited_offer_holiday, 0f, hidden: true),
            Item(vip_subscription_weekly, 2.99f, 50, hidden: true, noAds: true, booster: 10, type: PurchaseType.Subscription),
            Item(vip_subscription_monthly, 8.99f, 150, hidden: true, noAds: true, booster: 20, type: PurchaseType.Subscription),
        ],
        PartnerKind.AppStoreiOSSyncWealth =>
        [
            Item(no_ads, 0.99f, usd: 4.99f),
            Item(premium_account, 4.99f, hidden: true),
            Item(purchase_10_coins, 0.5f, 10, hidden: true, noAds: true),
            .. Coins(),
            Item(limited_offer_n1, 1.99f, 550, hidden: true, discount: 90),
            Item(limited_offer_n2, 3.99f, 600, hidden: true, discount: 80),
            Item(limited_offer_n3, 4.99f, 110, usd: 1.99f, hidden: true, discount: 50),
            Item(limited_offer_s1, 7.99f, 520, hidden: true, discount: 50),
            Item(limited_offer_s2, 19.99f, 1170, hidden: true, discount: 40),
            Item(limited_offer_s3, 39.99f, 2145, hidden: true, discount: 30),
            Item(limited_offer_holiday, 0f, hidden: true),
        ],
        PartnerKind.PlaystoreAndoridSyncWealth =>
        [
            Item(no_ads, 0.99f, usd: 4.99f, hidden: true, noAds: true),
            Item(premium_account, 4.99f, hidden: true, noAds: true),
            Item(premium_account_subscription, 2.99f, hidden: true, noAds: true),
            Item(purchase_10_coins, 0.5f, 10, hidden: true, noAds: true),
            .. Coins(noAds: true),
            Item(purchase_48h_unlimitedlives, 2.99f, hidden: true, noAds: true),
            Item(purchase_72h_unlimitedlives, 2.99f, hidden: true, noAds: true),
            Item(purchase_1h_unlimitedlives, 2.99f, hidden: true, noAds: true),
            Item(limited_offer_n1, 1.99f, 550, hidden: true, noAds: true, discount: 90),
            Item(limited_offer_n2, 3.99f, 600, hidden: true, noAds: true, discount: 80),
            Item(limited_offer_n3, 4.99f, 110, usd: 1.99f, hidden: true, noAds: true, discount: 50),
            Item(limited_offer_s1, 7.99f, 520, hidden: true, noAds: true, discount: 50),
            Item(limited_offer_s2, 19.99f, 1170, hidden: true, noAds: true, discount: 40),
            Item(limited_offer_s3, 39.99f, 2145, hidden: true, noAds: true, discount: 30),
            Item(limited_offer_holiday, 0f, hidden: true),
        ],
        PartnerKind.Ok =>
        [
            Item(no_ads, 99f, usd: 6.63f, hidden: true, noAds: true),
            Item(premium_account, 199f, usd: 6.63f, hidden: true, noAds: true),
            Item(premium_account_subscription, 199f, hidden: true, noAds: true),
            Item(purchase_15_coins, 15f, 15, usd: 0.5f, noAds: true),
            Item(purchase_30_coins, 30f, 30, usd: 1f, noAds: true),
            Item(purchase_55_rubies, 50f, 50, 5, usd: 1.66f, noAds: true),
            Item(purchase_120_rubies, 100f, 100, 20, usd: 3.33f, noAds: true),
            Item(purchase_260_rubies, 200f, 200, 60, usd: 6.66f, noAds: true),
            Item(purchase_700_rubies, 500f, 500, 200, usd: 16.66f, noAds: true),
            Item(purchase_1500_rubies, 1000f, 1000, 500, usd: 33.33f, hidden: true, noAds: true),
            Item(purchase_48h_unlimitedlives, 199f, hidden: true, noAds: true),
            Item(purchase_72h_unlimitedlives, 299f, hidden: true, noAds: true),
            Item(purchase_1h_unlimitedlives, 29f, hidden: true, noAds: true),
            Item(limited_offer_n1, 199f, 550, hidden: true, noAds: true, discount: 90),
            Item(limited_offer_n2, 399f, 600, hidden: true, noAds: true, discount: 80),
            Item(limited_offer_n3, 499f, 110, usd: 199f, hidden: true, noAds: true, discount: 50),
            Item(limited_offer_s1, 799f, 520, hidden: true, noAds: true, discount: 50),
            Item(limited_offer_s2, 1999f, 1170, hidden: true, noAds: true, discount: 40),
            Item(limited_offer_s3, 3999f, 2145, hidden: true, noAds: true, discount: 30),
        ],
        PartnerKind.Esvoe =>
        [
            Item(no_ads, 0.99f, hidden: true, noAds: true),
            Item(premium_account, 2.5f, hidden: true, noAds: true),
            Item(premium_account_subscription, 2f, hidden: true, noAds: true),
            Item(purchase_15_coins, 0.15f, 15, hidden: true, noAds: true),
            Item(purchase_30_coins, 0.3f, 30, noAds: true),
            Item(purchase_55_rubies, 0.6f, 50, 5, noAds: true),
            Item(purchase_120_rubies, 1.2f, 100, 20, noAds: true),
            Item(purchase_260_rubies, 2.4f, 200, 60, noAds: true),
            Item(purchase_700_rubies, 6.99f, 500, 200, noAds: true),
            Item(purchase_1500_rubies, 12.99f, 1000, 500, noAds: true),
            Item(purchase_4000_rubies, 25.99f, 2000, 2000, noAds: true),
            Item(purchase_48h_unlimitedlives, 1.2f, hidden: true, noAds: true),
            Item(purchase_72h_unlimitedlives, 2f, hidden: true, noAds: true),
            Item(purchase_1h_unlimitedlives, 0.6f, hidden: true, noAds: true),
            Item(limited_offer_n1, 0.6f, 550, hidden: true, noAds: true, discount: 90),
            Item(limited_offer_n2, 1.2f, 600, hidden: true, noAds: true, discount: 80),
            Item(limited_offer_n3, 2.5f, 110, hidden: true, noAds: true, discount: 50),
            Item(limited_offer_s1, 4f, 520, hidden: true, noAds: true, discount: 50),
            Item(limited_offer_s2, 7.99f, 1170, hidden: true, noAds: true, discount: 40),
            Item(limited_offer_s3, 12.99f, 2145, hidden: true, noAds: true, discount: 30),
        ],
        PartnerKind.Vk =>
        [
            Item(no_ads, 9f, usd: 4.43f, hidden: true),
            Item(premium_account, 19f, usd: 4.43f, hidden: true),
            Item(purchase_30_coins, 3f, 30, usd: 0.7f),
            Item(purchase_55_rubies, 5f, 50, 5, usd: 1.16f),
            Item(purchase_120_rubies, 10f, 100, 20, usd: 2.32f),
            Item(purchase_260_rubies, 20f, 200, 60, usd: 4.64f),
            Item(purchase_700_rubies, 50f, 500, 200, usd: 11.6f),
            Item(purchase_1500_rubies, 100f, 1000, 500, usd: 23.2f),
        ],
        PartnerKind.Draugiem =>
        [
            Item(no_ads, 0.99f, usd: 4f, hidden: true),
            Item(premium_account, 2f, usd: 4f, hidden: true),
            Item(purchase_25_rubies, 0.39f, 30, usd: 0.72f),
            Item(purchase_55_rubies, 0.75f, 50, 5, usd: 1.5f),
            Item(purchase_120_rubies, 1.5f, 100, 20, usd: 3f),
            Item(purchase_260_rubies, 3f, 200, 60, usd: 6f),
        ],
        PartnerKind.Kongregate =>
        [
            Item(no_ads, 20f, usd: 5f, hidden: true),
            Item(premium_account, 50f, usd: 5f, hidden: true),
            Item(purchase_30_coins, 30f, 30, usd: 3f),
            Item(purchase_55_rubies, 50f, 50, 5, usd: 5f),
            Item(purchase_120_rubies, 100f, 100, 20, usd: 10f),
            Item(purchase_260_rubies, 200f, 200, 60, usd: 20f),
            Item(purchase_700_rubies, 500f, 500, 200, usd: 50f),
            Item(purchase_1500_rubies, 1000f, 1000, 500, usd: 100f),
        ],
        PartnerKind.Nopay =>
        [
            Item(purchase_30_coins, 60000f, 25, usd: 0f),
            Item(purchase_55_rubies, 100000f, 50, 5, usd: 0f),
            Item(purchase_120_rubies, 200000f, 100, 20, usd: 0f),
            Item(purchase_260_rubies, 400000f, 200, 60, usd: 0f),
            Item(purchase_700_rubies, 1000000f, 500, 200, usd: 0f),
            Item(purchase_1500_rubies, 2000000f, 1000, 500, usd: 0f),
        ],
        PartnerKind.SoditaMobile =>
        [
            Item(no_ads, 10f, usd: 3.2f, hidden: true),
            Item(premium_account, 20f, usd: 3.2f, hidden: true),
            Item(purchase_25_rubies, 5f, 25, usd: 0.8f),
            Item(purchase_55_rubies, 10f, 50, 5, usd: 1.6f),
            Item(purchase_350_rubies, 50f, 250, 100, usd: 8f),
            Item(purchase_700_rubies, 100f, 500, 200, usd: 16f),
            Item(purchase_1500_rubies, 200f, 1000, 500, usd: 32f),
            Item(purchase_4000_rubies, 500f, 2500, 1500, usd: 80f),
        ],
        PartnerKind.Moimir =>
        [
            Item(no_ads, 99f, usd: 6.63f, hidden: true),
            Item(premium_account, 199f, usd: 6.63f, hidden: true),
            Item(purchase_30_coins, 30f, 30, usd: 1f),
            Item(purchase_55_rubies, 50f, 50, 5, usd: 1.66f),
            Item(purchase_120_rubies, 100f, 100, 20, usd: 3.33f),
            Item(purchase_260_rubies, 200f, 200, 60, usd: 6.66f),
            Item(purchase_700_rubies, 500f, 500, 200, usd: 16.66f),
            Item(purchase_1500_rubies, 1000f, 1000, 500, usd: 33.33f),
        ],
        PartnerKind.Cafebazaar =>
        [
            Item(no_ads, 99999f, usd: 4.99f, hidden: true, noAds: true),
            Item(premium_account, 55000f, usd: 4.99f, hidden: true, noAds: true),
            Item(premium_account_subscription, 27500f, usd: 2.99f, hidden: true, noAds: true),
            Item(purchase_10_coins, 5000f, 10, usd: 0.5f, noAds: true),
            Item(purchase_25_rubies, 11000f, 25, usd: 0.99f, noAds: true),
            Item(purchase_55_rubies, 22000f, 50, 5, usd: 1.99f, noAds: true),
            Item(purchase_120_rubies, 44000f, 100, 20, usd: 3.99f, noAds: true),
            Item(purchase_260_rubies, 88000f, 200, 60, usd: 7.99f, noAds: true),
            Item(purchase_700_rubies, 220000f, 500, 200, usd: 19.99f, noAds: true),
            Item(purchase_1500_rubies, 440000f, 1000, 500, usd: 39.99f, noAds: true),
            Item(purchase_4000_rubies, 880000f, 2000, 2000, usd: 79.99f, hidden: true, noAds: true),
            Item(limited_offer_n1, 22000f, 550, usd: 1.99f, hidden: true, noAds: true, discount: 90),
            Item(limited_offer_n2, 44000f, 600, usd: 3.99f, hidden: true, noAds: true, discount: 80),
            Item(limited_offer_n3, 22000f, 110, usd: 1.99f, hidden: true, noAds: true, discount: 50),
            Item(limited_offer_s1, 88000f, 520, usd: 7.99f, hidden: true, noAds: true, discount: 50),
            Item(limited_offer_s2, 220000f, 1170, usd: 19.99f, hidden: true, noAds: true, discount: 40),
            Item(limited_offer_s3, 440000f, 2145, usd: 39.99f, hidden: true, noAds: true, discount: 30),
            Item(purchase_48h_unlimitedlives, 22000f, usd: 2.99f, hidden: true),
            Item(purchase_72h_unlimitedlives, 44000f, usd: 2.99f, hidden: true),
            Item(purchase_1h_unlimitedlives, 11000f, usd: 2.99f, hidden: true),
        ],
        PartnerKind.WindowsPhone =>
        [
            Item(no_ads, 1.99f, usd: 4.99f, hidden: true),
            Item(premium_account, 4.99f, hidden: true),
            .. Coins(),
        ],
        PartnerKind.GooglePlus =>
        [
            Item(no_ads, 0.99f, usd: 4.99f, hidden: true),
            Item(premium_account, 4.99f, hidden: true),
            .. Coins(),
        ],
        PartnerKind.NetDragon or PartnerKind.Xiaomi =>
        [
            Item(no_ads, 10f, usd: 3.2f, hidden: true, id: 1),
            Item(premium_account, 20f, usd: 3.2f, hidden: true, id: 1),
            Item(purchase_25_rubies, 5f, 25, usd: 0.8f, id: 2),
            Item(purchase_55_rubies, 10f, 50, 5, usd: 1.6f, id: 3),
            Item(purchase_350_rubies, 50f, 250, 100, usd: 8f, id: 4),
            Item(purchase_700_rubies, 100f, 500, 200, usd: 16f, id: 5),
            Item(purchase_1500_rubies, 200f, 1000, 500, usd: 32f, id: 6),
            Item(purchase_4000_rubies, 500f, 2500, 1500, usd: 80f, id: 7),
        ],
        PartnerKind.Amazon =>
        [
            Item(no_ads, 2.99f, hidden: true, noAds: true),
            Item(premium_account, 9.99f, hidden: true, noAds: true),
            .. Coins(),
            Item(purchase_48h_unlimitedlives, 1.99f, hidden: true),
            Item(purchase_72h_unlimitedlives, 3.99f, hidden: true),
            Item(purchase_1h_unlimitedlives, 0.99f, hidden: true),
            Item(limited_offer_n1, 1.99f, 550, hidden: true, discount: 90),
            Item(limited_offer_n2, 3.99f, 600, hidden: true, discount: 80),
            Item(limited_offer_s1, 7.99f, 520, hidden: true, discount: 50),
            Item(limited_offer_s2, 19.99f, 1170, hidden: true, discount: 40),
            Item(limited_offer_s3, 39.99f, 2145, hidden: true, discount: 30),
            Item(limited_offer_n3, 4.99f, 200, hidden: true, discount: 55),
        ],
        PartnerKind.MiniJ =>
        [
            Item(no_ads, 200f, usd: 5f, hidden: true),
            Item(premium_account, 500f, usd: 5f, hidden: true),
            Item(purchase_25_rubies, 125f, 25, usd: 1.25f),
            Item(purchase_55_rubies, 250f, 50, 5, usd: 2.5f),
            Item(purchase_120_rubies, 500f, 100, 20, usd: 5f),
            Item(purchase_260_rubies, 1000f, 200, 60, usd: 10f),
            Item(purchase_700_rubies, 2500f, 500, 200, usd: 25f),
            Item(purchase_1500_rubies, 5000f, 1000, 500, usd: 50f),
            Item(purchase_4000_rubies, 10000f, 2000, 2000, usd: 100f),
        ],
        PartnerKind.Kakao or PartnerKind.KakaoUnauthorized =>
        [
            Item(no_ads, 0.99f, usd: 4.99f, hidden: true),
            Item(premium_account, 4.99f, hidden: true),
            Item(purchase_25_coins, 2200f, 50, usd: 0.99f),
            Item(purchase_150_coins, 5500f, 130, usd: 1.99f, discount: 4),
            Item(purchase_350_coins, 11000f, 270, usd: 3.99f, discount: 7),
            Item(purchase_800_coins, 22000f, 570, usd: 7.99f, discount: 12),
            Item(purchase_1700_coins, 55000f, 1550, usd: 19.99f, discount: 19),
            Item(purchase_3550_coins, 99000f, 3000, usd: 39.99f, discount: 25),
            Item(limited_offer_n1, 1100f, 250, usd: 39.99f, hidden: true, discount: 25),
            Item(limited_offer_n2, 2200f, 250, usd: 39.99f, hidden: true, discount: 25),
            Item(limited_offer_s1, 3300f, 150, usd: 39.99f, hidden: true, discount: 25),
            Item(limited_offer_s2, 6600f, 250, usd: 39.99f, hidden: true, discount: 25),
            Item(limited_offer_s3, 15400f, 500, usd: 39.99f, hidden: true, discount: 25),
        ],
        PartnerKind.EngineBilling =>
        [
            Item(no_ads, 1.99f, usd: 4.99f, hidden: true),
            Item(premium_account, 4.99f, hidden: true),
            Item(purchase_25_coins, 0.99f, 25),
            Item(purchase_150_coins, 1.99f, 50, 5),
            Item(purchase_350_coins, 3.99f, 100, 20),
            Item(purchase_800_coins, 7.99f, 200, 60),
            Item(purchase_1700_coins, 19.99f, 500, 200),
            Item(purchase_3550_coins, 39.99f, 1000, 500),
        ],
        PartnerKind.PlaystoreAndroidNew =>
        [
            Item(no_ads, 0.99f, usd: 4.99f, hidden: true, noAds: true),
            Item(premium_account, 4.99f, hidden: true, noAds: true),
            .. Coins(),
            Item(purchase_48h_unlimitedlives, 2.99f, hidden: true),
            Item(purchase_72h_unlimitedlives, 2.99f, hidden: true),
            Item(purchase_1h_unlimitedlives, 2.99f, hidden: true),
            Item(limited_offer_n1, 1.99f, 550, hidden: true, discount: 90),
            Item(limited_offer_n2, 3.99f, 600, hidden: true, discount: 80),
            Item(limited_offer_s1, 7.99f, 520, hidden: true, discount: 50),
            Item(limited_offer_s2, 19.99f, 1170, hidden: true, discount: 40),
            Item(limited_offer_s3, 39.99f, 2145, hidden: true, discount: 30),
            Item(limited_offer_n3, 4.99f, 200, hidden: true, discount: 55),
            Item(limited_offer_starterpack, 4.99f, 200, hidden: true, discount: 55),
            Item(limited_offer_holiday, 0f, hidden: true),
            Item(vip_subscription_weekly, 2.99f, 50, hidden: true, noAds: true, booster: 10, type: PurchaseType.Subscription),
            Item(vip_subscription_monthly, 8.99f, 150, hidden: true, noAds: true, booster: 20, type: PurchaseType.Subscription),
        ],
        _ => [],
    };

    // The usual packs in dollars, under the names of one family of stores or the other.
    static (PurchaseKind, ItemPrice)[] Rubies() =>
        Packs(noAds: false, purchase_25_rubies, purchase_55_rubies, purchase_120_rubies, purchase_260_rubies,
            purchase_700_rubies, purchase_1500_rubies, purchase_4000_rubies);

    /// <summary>
    /// The names are matched to the packs by position, so purchase_150_coins is the second pack, 50
    /// rubies plus 5 for 1.99, just as purchase_55_rubies is in Rubies; the number in a coin name
    /// does not set the amount. Swapping two names here would swap their prices and contents. The
    /// noAds flag goes to all seven packs alike: PlaystoreAndroid and PlaystoreAndoridSyncWealth
    /// pass true, the other arms that use Coins leave it false. A partner that needs other amounts,
    /// or a flag on just some packs, has to spell its items out, as Kakao does.
    /// </summary>
    static (PurchaseKind, ItemPrice)[] Coins(bool noAds = false) =>
        Packs(noAds, purchase_25_coins, purchase_150_coins, purchase_350_coins, purchase_800_coins,
            purchase_1700_coins, purchase_3550_coins, purchase_4700_coins);

    /// <summary>
    /// Needs at least seven products, smallest pack first: with fewer the indexing throws, and an
    /// eighth would be ignored without notice. They must differ from each other, or Of fails on the
    /// duplicate. No usd is passed, so the dollar price is the price given here, and the packs are
    /// visible, without discount and consumable. The bonus grows from 10 percent of the rubies in
    /// the first pack that has one (5 on 50) through 20, 30, 40 and 50 to 100 percent in the last
    /// (2000 on 2000). A change here reaches every arm that splices in Rubies or Coins.
    /// </summary>
    static (PurchaseKind, ItemPrice)[] Packs(bool noAds, params ReadOnlySpan<PurchaseKind> products) =>
    [
        Item(products[0], 0.99f, 25, noAds: noAds),
        Item(products[1], 1.99f, 50, 5, noAds: noAds),
        Item(products[2], 3.99f, 100, 20, noAds: noAds),
        Item(products[3], 7.99f, 200, 60, noAds: noAds),
        Item(products[4], 19.99f, 500, 200, noAds: noAds),
        Item(products[5], 39.99f, 1000, 500, noAds: noAds),
        Item(products[6], 79.99f, 2000, 2000, noAds: noAds),
    ];

    /// <param name="usd">The price in dollars, where the partner counts in something else.</param>
    static (PurchaseKind, ItemPrice) Item(PurchaseKind product, float price, int rubies = 0, int bonus = 0,
        float? usd = null, bool hidden = false, bool noAds = false, int discount = 0, float booster = 1,
        PurchaseType type = PurchaseType.Consumable, int id = 0) =>
        (product, ItemPrice.ConstructWithDiscount(price, rubies, bonus, usd ?? price, discount, id, hidden, noAds, booster, type));
}
