namespace Mirelglow.Tests;

public class EconomyTests
{
    // 1 + 2 for each further level, and from 5 to 10 a curve that only hard levels follow.
    [TestCase(1, null, 1), TestCase(4, DifficultyLevel.Hard, 7), TestCase(5, DifficultyLevel.Hard, 12),
        TestCase(10, DifficultyLevel.Hard, 24), TestCase(11, DifficultyLevel.Hard, 21)]
    [TestCase(5, null, 9)]
    public void Numbers_grow_with_the_level(int level, DifficultyLevel? difficulty, int value)
    {
        var number = new qfloat(1, 2, 0) { new Curve(5, 10, 2.5f, 0.5f, DifficultyLevel.Hard) };
        Assert.That(number.GetIntValue(level, difficulty), Is.EqualTo(value), "halves go to the even neighbour");
    }

    [TestCase(0, 5.5f), TestCase(1, 10), TestCase(4, 31), TestCase(5, 43)]
    public void A_share_of_the_first_value_comes_with_each_level(int level, float value) =>
        Assert.That(qfloat.ApplyKoef(new qfloat(10, 2, 0), koef: 0.5f, level, maxLevel: 5), Is.EqualTo(value));

    /// <summary>Rare ones are not sold: their buttons are there for who has one.</summary>
    [Test]
    public void Each_booster_that_a_level_sells_has_a_price()
    {
        using var host = Host.Headless();
        var sold = Assets.Load<SceneObject>("level/boosters/Boosters")!.AllInChildren<BoosterButton>(inactiveToo: true)
            .Where(static button => !button.isRare);
        Assert.That(sold.Select(static button => button.spell), Is.Not.Empty.And.All.Matches<SpellKind>(
            static booster => The.rubySetup.GetBoosterPrice(booster) > 0 && The.rubySetup.GetBoosterCount(booster) > 0));
    }
}
