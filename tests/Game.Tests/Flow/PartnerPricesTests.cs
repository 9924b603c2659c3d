namespace Mirelglow.Tests;

public class PartnerPricesTests
{
    [TestCase(PartnerKind.PlaystoreAndroid, 7, 4.99f)]
    [TestCase(PartnerKind.Nopay, 6, 0f)]
    [TestCase(PartnerKind.UC, 0, 0f)]
    public void Each_partner_sells_its_packs(PartnerKind partner, int packs, float noAds)
    {
        using var host = Host.Headless();
        The.partnerSetup.SetPartner(partner);
        var prices = The.partnerSetup.currentPartnerConfig.prices;
        Assert.That(prices.Values.Count(price => !price.hidden), Is.EqualTo(packs));
        Assert.That(prices.GetValueOrDefault(PurchaseKind.no_ads)?.priceUsd ?? 0, Is.EqualTo(noAds));
    }
}
