namespace Mirelglow.Tests;

public class RewardTests
{
    [Test]
    public void A_pack_gives_all_that_can_be_read()
    {
        using var player = new Player();
        player.Host.Log.AllowError("JSON");
        player.Host.Log.AllowError("Impossible to unserialize Rewards from: ");
        Saves.LoadSaveOrCreateNew();
        var pack = new Reward(1, [new Reward(RewardType.RUBIES, 2.9f), new Reward(1, [new Reward(RewardType.GOLD, 5)])]);
        pack.additionalRewards += "broken№";
        pack.Process();
        Assert.That((Wealth.Get(WealthType.RUBIES), The.progress!.GetCurrentGold()), Is.EqualTo((2, 5)));
        Assert.That(player.Stored("Save_Data").GetInt("bonusGold"), Is.EqualTo(5));
    }

    [Test]
    public void Hours_of_a_configured_reward_are_its_amount()
    {
        using var player = new Player();
        RewardHelper.Process(RewardType.UNLIMITED_LIVES, TransactionType.RewardedVideo, 3, null);
        Assert.That(Wealth.GetEnchantExpiration(WealthType.UNLIMITED_LIVES)!.Value.Until, Is.EqualTo(TimeSpan.FromHours(3)));
    }

    [Test]
    public void A_present_on_the_map_is_given_once()
    {
        using var player = new Player();
        Saves.LoadSaveOrCreateNew();
        ProgressLogic.SetBonusReceived("BonusLevel100");
        ProgressLogic.SetBonusReceived("BonusLevel99");
        player.Restart();
        Saves.LoadSaveOrCreateNew();
        ProgressLogic.SetBonusReceived("BonusLevel100");
        Assert.That(Wealth.Get(WealthType.RUBIES), Is.EqualTo(10));
    }

    [Test]
    public void A_bonus_is_given_also_when_no_popup_can_show_it()
    {
        using var player = new Player();
        var bonus = new BonusResponse(new Reward(RewardType.RUBIES, 5));
        RewardHelper.ShowPopup(bonus, () => GlobalLogic.ApplyBonusIfPossible(bonus));
        Assert.That(Wealth.Get(WealthType.RUBIES), Is.EqualTo(5));
    }

    [TestCase(33f, 60, 67), TestCase(0f, 90, 100), TestCase(50f, 45, 50)]
    public void Discounts_begin_with_the_full_price(float discount, int shuffle, int mega)
    {
        using var player = new Player();
        The.rubySetup.ApplyBoosterDiscount(20);
        The.rubySetup.ApplyBoosterDiscount(discount);
        Assert.That((The.rubySetup.GetBoosterPrice(SpellKind.Shuffle), The.rubySetup.GetBoosterPrice(SpellKind.Mega)),
            Is.EqualTo((shuffle, mega)));
    }
}
