namespace Mirelglow.Tests;

public class RewardPanelTests
{
    [Test]
    public void One_reward_has_a_name_several_stand_in_a_row_and_none_hide_the_panel()
    {
        using var player = new Player();
        Saves.LoadSaveOrCreateNew();
        var root = Entity.Spawn(Assets.Load<SceneObject>("ui/Interface")!).Child("Root")!;
        var panel = Entity.Spawn(Assets.Load<SceneObject>("rewards/Panel")!, root).Get<RewardPanel>()!;
        var level = The.campaigns.GetLevelByIndex(Campaign.FirstCampaign, 1)!;

        level.levelParameters!.rewards = [new Reward(SpellKind.Shuffle, 2)];
        panel.Sync(level);
        player.Host.Run();
        Assert.That((panel.header!.Text, panel.singleIcon!.SpriteName),
            Is.EqualTo(("2 " + Localization.Get("ShuffleGen"), "BoosterShuffle")));

        level.levelParameters.rewards = [new Reward(RewardType.RUBIES, 5), new Reward(RewardType.GOLD, 100), new Reward(SpellKind.Mega, 1)];
        panel.Sync(level);
        player.Host.Run();
        Assert.That(panel.Owner.AllInChildren<RewardIcon>().Select(icon => icon.icon.SpriteName),
            Is.EqualTo(new[] { "icon-ruby", "icon-gold", "BoosterMega" }));
        Assert.That(panel.singleIcon.Owner.Active, Is.False);

        level.levelParameters.rewards = [];
        panel.Sync(level);
        Assert.That(panel.Owner.Active, Is.False);
    }

    [TestCase(RewardType.BOOSTER, "BoosterMega")] [TestCase(RewardType.GOLD, "")]
    public void Of_the_big_icons_only_that_of_the_bonus_shows(RewardType type, string shown)
    {
        using var player = new Player();
        List<RewardsBigIcons> icons = [.. new[] { RewardType.RUBIES, RewardType.BOOSTER }.Select(kind =>
        {
            var big = new SceneObject().Add<RewardsBigIcons>();
            (big.rewardType, big.icon) = (kind, big.Owner.Add<SpriteWidget>());
            return big;
        })];
        RewardsBigIcons.Set(icons, new BonusResponse { rewardType = type, name = "Mega" });
        Assert.That(string.Concat(icons.Where(big => big.Owner.Active).Select(big => big.icon!.SpriteName)), Is.EqualTo(shown));
    }
}
