namespace Mirelglow.Tests;

public class GlobalLogicTests
{
    Host host;

    [SetUp] public void Start() => host = Host.Headless();
    [TearDown] public void End() => host.Dispose();

    [TestCase("p", true)]
    [TestCase("ppu", true)]
    [TestCase("ppuu", false)]
    [TestCase("up", true, TestName = "A release too many does not swallow the next pause")]
    public void A_pause_lasts_until_all_have_released_it(string steps, bool paused)
    {
        foreach (char step in steps)
            if (step == 'p') GlobalLogic.Pause();
            else GlobalLogic.Unpause();
        Assert.That(GlobalLogic.IsPaused(), Is.EqualTo(paused));
        GlobalLogic.ResetPause();
        Assert.That((GlobalLogic.IsPaused(), GlobalLogic.pauseCount), Is.EqualTo((false, 0)));
    }

    [TestCase(3, 4, 0, false)]
    [TestCase(2, 5, 0, true)]
    [TestCase(1, 5, 1, true)]
    [TestCase(7, 0, 0, false)]
    public void Temporary_boosters_go_first(int used, int savedLeft, int temporaryLeft, bool onlyTemporary)
    {
        The.progress = new Progress { Boosters = { [SpellKind.Mega] = 5 } };
        GlobalLogic.AddTempBooster(SpellKind.Mega, 2);
        Assert.That(GlobalLogic.GetBoosterCount(SpellKind.Mega), Is.EqualTo(7));
        Assert.That(GlobalLogic.ConsumeBoosterCount(SpellKind.Mega, used, out bool fromTemp, saveProgress: false), Is.EqualTo(savedLeft));
        Assert.That((GlobalLogic.GetTempBoosterCount(SpellKind.Mega), fromTemp), Is.EqualTo((temporaryLeft, onlyTemporary)));
    }

    [Test]
    public void A_negative_gift_takes_boosters_and_says_so()
    {
        host.FailsOnErrors = false;
        The.progress = new Progress { Boosters = { [SpellKind.Mega] = 5 } };
        Assert.That(GlobalLogic.AddBoosterCount(SpellKind.Mega, -2, saveProgress: false), Is.EqualTo(3));
        Assert.That(host.Log.UnexpectedErrors.Select(error => error.Text),
            Is.EqualTo(new[] { "Adding spell Mega of negative amount -2", "Removing spell Mega of negative amount -2" }));
    }

    [TestCase(1, 20)]
    [TestCase(2, 22)]
    [TestCase(6, 26)]
    [TestCase(10, 26)]
    public void Whoever_fails_often_gets_more_moves(int failures, int limit)
    {
        The.config.flags = [Flag.DynamicDifficulty];
        The.config.Reset();
        The.gameKind = GameKind.Campaign;
        var level = new SceneObject().Add<LevelConfig>();
        level.MoveLimit = 20;
        level.levelParameters = new LevelParameters
        {
            campaign = Campaign.FirstCampaign, index = 3, dynamicDifficultyBonus = 0.1f, dynamicDifficultyFailInterval = 2,
        };
        var campaign = new CampaignProgress();
        campaign.levelProgress[3] = new LevelProgress { TimesFailed = failures };
        The.progress = new Progress { ProgressByCampaign = { [Campaign.FirstCampaign] = campaign } };
        Assert.That(level.GetMoveLimit(), Is.EqualTo(limit));
    }

    [TestCase(PartnerKind.PlaystoreAndroid, false, 0)]
    [TestCase(PartnerKind.PlaystoreAndroid, true, 5)]
    [TestCase(PartnerKind.Nopay, true, 5, TestName = "Who earns rubies by playing gets the level's rewards too")]
    public void A_level_gives_its_rewards_for_the_first_win(PartnerKind partner, bool justCompleted, int gold)
    {
        host.FailsOnErrors = false;                          // no popup can show the rubies
        The.partnerSetup.SetPartner(partner);
        The.progress = new Progress();
        var level = new SceneObject().Add<LevelConfig>();
        level.levelParameters = new LevelParameters
        {
            campaign = Campaign.FirstCampaign, index = 1, rewards = [new Reward(RewardType.GOLD, 5)],
        };
        GlobalLogic.ApplyReward(level, justCompleted);
        Assert.That(The.progress.GetCurrentGold(), Is.EqualTo(gold));
    }

    [Test]
    public void Developer_keys_wait_for_their_switch()
    {
        var keys = new SceneObject().Add<CustomComponent>();
        keys.customUpdate += GlobalLogic.Cheats;
        host.Input.Key(Key.F2);
        host.Run(2);
        Assert.That(GlobalSetup.bot, Is.False);
        GlobalSetup.cheats = true;
        host.Input.Key(Key.F2);
        host.Run(2);
        Assert.That((GlobalSetup.bot, GlobalSetup.fakePurchases, Clock.Scale), Is.EqualTo((true, true, 10.0)));
        host.Input.Key(Key.F2, control: true, alt: true, shift: true);
        host.Run(2);
        Assert.That((GlobalSetup.bot, GlobalSetup.developer), Is.EqualTo((true, true)), "modifiers make another key");
    }
}
