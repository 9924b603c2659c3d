namespace Mirelglow;

/// <summary>This game's economy.</summary>
public sealed class RubySetup : RubySetupAbstract
{
    // Each skin has a table of its own, because a discount changes the entries.
    readonly Dictionary<SpellKind, BoosterConfig>
        BoosterPriceAndCountDefault = new()
        {
            [SpellKind.AddMoves] = new(200, 1),
            [SpellKind.AddTime] = new(15, 1),
            [SpellKind.Shuffle] = new(90, 1),
            [SpellKind.Joker] = new(70, 1),
            [SpellKind.Mega] = new(100, 1),
            [SpellKind.Killer] = new(80, 1),
        },
        BoosterPriceAndCountDefaultVideoads = SmallPrices(),
        BoosterPriceAndCountZestrel = SmallPrices(),
        BoosterPriceAndCountZestrelKorean = SmallPrices();

    static Dictionary<SpellKind, BoosterConfig> SmallPrices() => new()
    {
        [SpellKind.AddMoves] = new(15, 1),
        [SpellKind.AddTime] = new(15, 1),
        [SpellKind.Shuffle] = new(10, 1),
        [SpellKind.Joker] = new(15, 1),
        [SpellKind.Mega] = new(20, 1),
        [SpellKind.Killer] = new(25, 1),
    };

    readonly List<SpellKind> Boosters;

    public RubySetup() => Boosters = [.. BoosterPriceAndCountDefault.Keys];

    Dictionary<SpellKind, BoosterConfig> GetBoosterConfig() => The.config.skin switch
    {
        "Zestrel" => BoosterPriceAndCountZestrel,
        "Zestrel2" or "ZestrelKorean" => BoosterPriceAndCountZestrelKorean,
        _ => BoosterPriceAndCountDefault,
    };

    public override int GetBoosterPrice(SpellKind spellKind) => GetBoosterConfig().GetValueOrDefault(spellKind)?.price ?? 0;
    public override int GetBoosterCount(SpellKind spellKind) => GetBoosterConfig().GetValueOrDefault(spellKind)?.count ?? 0;

    public override int GetBoosterCountForVideoAds(SpellKind spellKind) =>
        BoosterPriceAndCountDefaultVideoads.GetValueOrDefault(spellKind)?.count ?? 0;

    public override List<SpellKind> GetBoosters() => Boosters;

    public override void ApplyBoosterDiscount(float discount)
    {
        foreach (var booster in GetBoosterConfig().Values) booster.ApplyDiscount(discount);
    }

    public override void ResetBoosterDiscount() => ApplyBoosterDiscount(0);

    public override List<GoldPackConfig> GoldExchangeRates { get; } =
    [
        new(GoldPack.Pack25, 25, 25_000),
        new(GoldPack.Pack50, 50, 52_500),
        new(GoldPack.Pack100, 100, 110_000),
        new(GoldPack.Pack200, 200, 230_000),
        new(GoldPack.Pack500, 500, 600_000),
        new(GoldPack.Pack1000, 1000, 1_250_000),
    ];

    public Dictionary<GoldPack, GoldPackConfig> GoldExchangeRatesDict => field ??= GoldExchangeRates.ToDictionary(rate => rate.Pack);
    public override GoldPackConfig GetGoldExchangeRate(GoldPack pack) => GoldExchangeRatesDict[pack];

    public override List<(int Stars, int Rubies)> StarsExchangeRates
    {
        get;
    } = [(1, 2), (2, 10), (5, 25), (10, 50), (20, 100), (30, 150), (100, 400)];

    public Dictionary<int, int> StarsExchangeRatesDict => field ??= StarsExchangeRates.ToDictionary();
    public override int GetStarsExchangeRate(int stars) => StarsExchangeRatesDict[stars];

    public override int KeyPrice => 9;
    public override int LevelUnlockPrice => 27;
    public override int StartingRubies => 0;
}
