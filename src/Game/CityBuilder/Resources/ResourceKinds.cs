/*
 * Ties boosters, rubies, blueprints, stars, goods and film rewards to one set of calls, so a
 * recipe can test, take and give them without knowing the kind. They differ in what a fractional
 * number of times means: boosters follow ResourcePieces, rubies and blueprints drop the fraction
 * of the product, stars count whole multiples, and goods and film rewards ignore it.
 */
namespace Mirelglow;

/// <summary>Boosters.</summary>
public sealed class ResourceSpell(SpellKind spellKind, int count) : ResourcePieces(count)
{
    public readonly SpellKind spellKind = spellKind;

    protected override int Held => CitybuilderInterface.GetBoosterCount(spellKind);
    protected override string KindName => EnumText.Name(spellKind);
    /// <summary>
    /// ResourcePieces also calls it with a negative amount: 3 at 0.5 times adds 1 when produced and
    /// -2 when consumed.
    /// </summary>
    protected override void Add(int amount) => CitybuilderInterface.AddBooster(spellKind, amount);
}

public sealed class ResourceRubies(int count) : Resource
{
    public override bool Fits(float times) => count * times <= CitybuilderInterface.GetRubyCount();
    /// <summary>
    /// The cast drops the fraction: 5 at 0.5 times takes 2, while Fits compares the full 2.5 and so
    /// wants 3 held.
    /// </summary>
    public override void Consume(float times) => CitybuilderInterface.ConsumeRubies((int)(count * times), TransactionType.QuestSystem);
    public override void Produce(float times) => CitybuilderInterface.AddRubies((int)(count * times), TransactionType.QuestSystem);

    public override string GetDescription() => $"{Numbers.Write(count)} [gold] ";
    public override int GetCount() => count;
    public override string GetIconName() => RubyIcon;
    public override string ToString() => $"Gold * {count}";
}

/// <summary>
/// Asked as any resource, its count is 0 and its icon name empty; the amount stands in the field
/// and in the description.
/// </summary>
public sealed class ResourceBlueprint(int count) : Resource
{
    public readonly int count = count;

    public override bool Fits(float times) => count * times <= CitybuilderInterface.GetBlueprint();
    public override void Consume(float times) => CitybuilderInterface.RemoveBlueprint((int)(count * times));
    public override void Produce(float times) => CitybuilderInterface.AddBlueprint((int)(count * times));

    public override string GetDescription() => "[blueprints] " + LanguageUtils.GetUnits(count, "Blueprints", "{0} {1}");
    public override string ToString() => $"Blueprints*{count}";
}

/// <summary>Nobody keeps count of goods: there are always enough.</summary>
public sealed class ResourceGoods(GoodsKind goodsKind, int count) : Resource
{
    public readonly GoodsKind goodsKind = goodsKind;
    public readonly int count = count;

    /// <summary>
    /// As a requirement it does not hold a recipe back; the count matters only to the texts.
    /// </summary>
    public override bool Fits(float times) => true;
    public override void Consume(float times) { }
    public override void Produce(float times) { }

    public override string GetDescription() => $"{CitybuilderInterface.GetText(EnumText.Name(goodsKind))}: {count}";
    public override string ToString() => $"{EnumText.Name(goodsKind)}*{count}";
}

/// <summary>Stars that were won in levels and not yet spent. Only whole multiples count.</summary>
public sealed class ResourceStars(int starsRequired) : Resource
{
    /// <summary>
    /// The cast comes before the multiplication: with 3 required, 2.9 times asks for 6, and half a
    /// time asks for 0.
    /// </summary>
    public override bool Fits(float times) => ProgressLogic.GetSpendableStars() >= starsRequired * (int)times;
    public override void Consume(float times) => ProgressLogic.SpendStars(starsRequired * (int)times);
    /// <summary>
    /// Only logs; the player's stars stay as they are.
    /// </summary>
    public override void Produce(float times) => Log.Error("Can't produce stars");

    /// <summary>For those who show stars in a place of their own. Asked as any resource, the count is 0.</summary>
    public new int GetCount() => starsRequired;
}

/// <summary>Sets what watching a film in that place is worth.</summary>
public sealed class ResourceAdReward(VideoAdsPlace videoAdsPlace, int rewardAmount) : Resource
{
    public readonly VideoAdsPlace videoAdsPlace = videoAdsPlace;
    public readonly int rewardAmount = rewardAmount;

    public override bool Fits(float times) => true;
    public override void Consume(float times) { }
    /// <summary>
    /// Sets and does not add, whatever the times: produced twice, the reward is still rewardAmount.
    /// </summary>
    public override void Produce(float times) => EngineAdManager.SetRewardAmountForPlace(videoAdsPlace, rewardAmount);
}
