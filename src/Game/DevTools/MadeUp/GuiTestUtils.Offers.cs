/*
 * Builds offers for the popups that sell something, with fixed goods despite the method names.
 * Each call makes a new OfferData, so a caller can change one without touching the next. The plain
 * offer names two different products, while those made by Bundle name one product as both origin
 * and target and add a list of rewards.
 */
namespace Mirelglow;

public static partial class GuiTestUtils
{
    const int OfferChance = 78, OfferSeconds = 320;

    public static OfferData GetRandomSpecialOffer() =>
        new()
        {
            originProductId = PurchaseKind.purchase_3550_coins, targetProductId = PurchaseKind.purchase_350_coins, chance = OfferChance,
        };

    public static OfferData GetRandomSpecialTextureOffer()
    {
        var offer = GetRandomSpecialOffer();
        offer.imageUrl = "https://offers.example/sale.png";
        offer.Image = Assets.Load<Texture>("offer-sample");
        return offer;
    }

    public static OfferData GetRandomStarterPack() => Bundle(PurchaseKind.limited_offer_n3,
        new(RewardType.RUBIES, 2000), new(RewardType.UNLIMITED_LIVES, 4), new(RewardType.NOADS, 1), new(SpellKind.TimeFreeze, 1));

    public static OfferData GetRandomWeekSub() => Bundle(PurchaseKind.vip_subscription_weekly,
        new(RewardType.NOADS, 1), new(RewardType.UNLIMITED_LIVES, 100), new(RewardType.DISCOUNT, 10));

    public static OfferData GetRandomMonthSub() => Bundle(PurchaseKind.vip_subscription_monthly,
        new(RewardType.NOADS, 1), new(RewardType.UNLIMITED_LIVES, 100), new(RewardType.RUBIES, 100), new(RewardType.DISCOUNT, 20));

    /// <summary>Answers the seconds that are left of a short while from now.</summary>
    public static Func<float> GetRandomSpecialOfferDuration()
    {
        // The end is fixed once, here, and the returned function measures against it at each call:
        // 320 at first, 20 after 300 seconds, and below zero once the time has passed, since
        // nothing stops it there.
        int end = Utils.GetUnixTime() + OfferSeconds;
        return () => end - Utils.GetUnixTime();
    }

    static OfferData Bundle(PurchaseKind product, params List<Reward> rewards) =>
        new() { originProductId = product, targetProductId = product, rewards = rewards, chance = OfferChance };
}
