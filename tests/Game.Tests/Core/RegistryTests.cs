namespace Mirelglow.Tests;

public class RegistryTests
{
    Host host;

    [SetUp] public void Start() => host = Host.Headless();
    [TearDown] public void End() => host.Dispose();

    [Test]
    public void A_level_goes_with_its_object()
    {
        var level = new SceneObject().Add<LevelConfig>();
        The.levelAbstract = level;
        Assert.That(The.level, Is.SameAs(level));
        Entity.DestroyNow(level.Owner);
        Assert.That(The.levelAbstract is null);
    }

    [Test]
    public void A_new_run_starts_afresh()
    {
        var setup = The.setup;
        The.gameKind = GameKind.Editor;
        host.Dispose();
        host = Host.Headless();
        Assert.That((The.gameKind, ReferenceEquals(The.setup, setup), ReferenceEquals(The.setup, The.setupInit)),
            Is.EqualTo((GameKind.Dev, false, true)));
    }

    [Test]
    public void The_built_in_level_can_be_played()
    {
        var level = (LevelConfig)The.setup.InitDefaultLevel(new SceneObject().Add<LevelConfig>())!;
        Assert.That((level.numberOfColumns, level.rows!.Count, level.rows[8]!.cells!.Count,
            level.numberOfColours, level.MoveLimit, level.TargetScore),
            Is.EqualTo((9, 9, 9, 4, 18, 50000)));
    }

    [Test]
    public void The_log_remembers_the_last_messages_once()
    {
        host.FailsOnErrors = false;
        foreach (string text in "a a b a".Split(' ')) Logger.LogError(text);
        Assert.That(Logger.errors.Select(error => error.Message), Is.EqualTo(new[] { "a", "b", "a" }));
        for (int i = 0; i < 20; i++) Logger.d("d" + i);
        Assert.That((Logger.errors.Count, Logger.errors[^1]), Is.EqualTo((11, new ErrorWithKind("d19", ErrorKind.Warning))));
    }

    [TestCase(PartnerKind.PlaystoreAndroid, 7, 4.99f)]
    [TestCase(PartnerKind.Nopay, 6, 0f)]
    [TestCase(PartnerKind.UC, 0, 0f)]
    public void Each_partner_sells_its_packs(PartnerKind partner, int packs, float noAds)
    {
        The.partnerSetup.SetPartner(partner);
        var prices = The.partnerSetup.currentPartnerConfig.prices;
        Assert.That(prices.Values.Count(price => !price.hidden), Is.EqualTo(packs));
        Assert.That(prices.GetValueOrDefault(PurchaseKind.no_ads)?.priceUsd ?? 0, Is.EqualTo(noAds));
    }
}
