namespace Mirelglow.Tests;

public class BuyItemTests
{
    [Test]
    public void A_booster_is_sold_as_long_as_the_rubies_last()
    {
        using var player = new Player();
        Saves.LoadSaveOrCreateNew();
        var offers = The.rubySetup.GetBuyItemsList();
        Assert.That(offers, Has.Count.EqualTo(The.rubySetup.GetBoosters().Count));
        int place = The.rubySetup.GetBoosters().IndexOf(SpellKind.Joker), price = offers[place].GetPrice(),
            had = GlobalLogic.GetBoosterCount(SpellKind.Joker);
        Wealth.Set(WealthType.RUBIES, price + 1);
        var shown = new List<string>();
        for (int i = 0; i < 2; i++) offers[place].Buy(() => shown.Add(offers[place].GetCount()));
        Assert.That((Wealth.Get(WealthType.RUBIES), string.Join(' ', shown)), Is.EqualTo((1, $"{had + 1} {had + 1}")));
    }
}
