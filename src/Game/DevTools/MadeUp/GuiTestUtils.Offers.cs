namespace Mirelglow;

public static partial class GuiTestUtils
{
    public static OfferData GetRandomSpecialOffer() =>
        new() { originProductId = PurchaseKind.purchase_800_coins, targetProductId = PurchaseKind.purchase_350_coins, chance = 78 };

    public static OfferData GetRandomSpecialTextureOffer()
    {
        var offer = GetRandomSpecialOffer();
        (offer.imageUrl, offer.Image) = ("https://offers.example/sale.png", Assets.Load<Texture>("offer-sample"));
        return offer;
    }

    /// <summary>Answers the seconds that are left of a short while from now.</summary>
    public static OfferData GetStarterPack() => new()
    {
        originProductId = PurchaseKind.limited_offer_starterpack,
        targetProductId = PurchaseKind.limited_offer_starterpack,
        rewards = [new(RewardType.RUBIES, 200), new(RewardType.UNLIMITED_LIVES, 3), new(SpellKind.Mega, 2), new(SpellKind.Killer, 3)],
    };

    public static Func<float> GetRandomSpecialOfferDuration()
    {
        int end = Utils.GetUnixTime() + 320;
        return () => end - Utils.GetUnixTime();
    }
}
