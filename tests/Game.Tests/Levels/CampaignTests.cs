namespace Mirelglow.Tests;

/// <summary>Two campaigns of ten levels each.</summary>
public sealed class CampaignTests
{
    const Campaign One = Campaign.FirstCampaign, Two = Campaign.SecondCampaign;
    Host host;

    [SetUp]
    public void Begin()
    {
        host = Host.Headless();
        The.config.levelCount.Clear();
        The.config.Reset();
        The.campaigns.SetLevelCount(One, 10);
        The.campaigns.SetLevelCount(Two, 10);
    }

    [TearDown] public void End() => host.Dispose();

    [TestCase(10, "FirstCampaign - #10")]
    [TestCase(11, "SecondCampaign - #1")]
    [TestCase(21, null)]
    [TestCase(0, "FirstCampaign - #0")]
    public void A_total_number_has_an_address(int number, string? address) =>
        Assert.That(CampaignLevelIndex.GetCampaignLevelIndex(number)?.ToString(), Is.EqualTo(address));

    [Test]
    public void Numbers_past_the_end_can_go_on_counting()
    {
        Assert.That(CampaignLevelIndex.GetCampaignLevelIndex(21, true)!.ToString(), Is.EqualTo("SecondCampaign - #11"));
        Assert.That(CampaignLevelIndex.GetLevelNumber(Two, 11, ignoreOverload: true), Is.EqualTo(21));
        Assert.That(CampaignLevelIndex.GetLevelNumber(Two, 11), Is.Zero);
        Assert.That(CampaignLevelIndex.GetLevelNumber(Campaign.ThirdCampaign, 1), Is.Zero);
        Assert.That(host.Log.UnexpectedErrors, Has.Count.EqualTo(2));
    }

    [TestCase(One, 11, "SecondCampaign - #1")]
    [TestCase(One, 21, null)]
    [TestCase(Two, 0, "FirstCampaign - #10")]
    [TestCase(One, 0, "None - #0")]
    [TestCase(Campaign.None, 0, null)]
    [TestCase(Campaign.None, 15, "SecondCampaign - #5")]
    [TestCase(One, -1, "FirstCampaign - #-1")]
    public void An_index_outside_its_campaign_finds_its_place(Campaign campaign, int index, string? address) =>
        Assert.That(CampaignLevelIndex.ConstructCorrectLevelIndex(campaign, index)?.ToString(), Is.EqualTo(address));

    [Test]
    public void Past_the_end_the_last_level_is_valid()
    {
        Assert.That(CampaignLevelIndex.ConstructValidLevelIndex(One, 21)!.ToString(), Is.EqualTo("SecondCampaign - #10"));
        Assert.That(CampaignLevelIndex.ConstructValidLevelIndex(Two, 15)!.ToString(), Is.EqualTo("SecondCampaign - #10"));
    }

    [Test]
    public void Neighbours_cross_the_border_of_campaigns()
    {
        Assert.That(CampaignLevelIndex.GetPrevLevelIndex(Two, 1)!.ToString(), Is.EqualTo("FirstCampaign - #10"));
        Assert.That(CampaignLevelIndex.GetPrevLevelIndex(One, 1), Is.Null);
        Assert.That(CampaignLevelIndex.GetNextLevelConfig(Two, 10), Is.Null);
        // Asking for a campaign registers it, and an empty one is passed over.
        The.campaigns.GetCampaign(Campaign.ThirdCampaign);
        Assert.That(The.campaignSetup.GetNextCampaign(Two), Is.EqualTo(Campaign.None));
        Assert.That(The.campaignSetup.GetPrevCampaign(Campaign.BonusCampaign), Is.EqualTo(Two));
    }

    [Test]
    public void Counts_start_and_end_over_all_campaigns()
    {
        var campaigns = The.campaigns;
        Assert.That((campaigns.GetStartLevelIndex(One), campaigns.GetStartLevelIndex(Two), campaigns.GetStartLevelIndex(Campaign.Update)),
            Is.EqualTo((1, 11, 20)));
        Assert.That((campaigns.GetEndLevelIndex(One), campaigns.GetTotalLevelCount()), Is.EqualTo((10, 20)));
        campaigns.Set(Campaign.ThirdCampaign, 5, new SceneObject("Level").Add<LevelConfig>());
        Assert.That(campaigns.GetLevels(Campaign.ThirdCampaign).Count(level => level == null), Is.EqualTo(4));
        Assert.That(The.config.GetLevelCount(Campaign.ThirdCampaign), Is.EqualTo(5));
    }

    [Test]
    public void Requirements_that_need_only_gold_are_none()
    {
        var needs = new LevelRequirements { gold = 500, playableOnce = true };
        Assert.That((needs.IsEmpty, needs.Fits(One, 1), needs.CanSkipToThis), Is.EqualTo((true, true, false)));
        Assert.That(new LevelRequirements().Serialize(), Is.EqualTo("{}"));
    }

    [Test]
    public void A_wait_begins_with_the_level_before()
    {
        The.progress = The.setup.CreateDefaultSave();
        var needs = new LevelRequirements { hours = 2 };
        Assert.That(needs.Fits(One, 2), Is.False);
        long won = Utils.GetUnixTime();
        ProgressLogic.GetLevelProgress(One, 1)!.completionTime = won;
        Assert.That(needs.GetTime(One, 2), Is.EqualTo(won + 7200));
        host.SetUtc(Clock.UtcNow.AddSeconds(7200));
        Assert.That(needs.Fits(One, 2), Is.False);
        host.SetUtc(Clock.UtcNow.AddSeconds(1));
        Assert.That(needs.Fits(One, 2), Is.True);
    }

    [Test]
    public void Spent_stars_still_count_for_what_they_opened()
    {
        The.progress = The.setup.CreateDefaultSave();
        (The.progress.bonusStars, The.progress.spentStars) = (40, 15);
        var needs = new LevelRequirements { stars = 30 };
        Assert.That((needs.GetStars(), needs.FitsStars()), Is.EqualTo((15, true)));
        Assert.That(new LevelRequirements { stars = 41 }.FitsStars(), Is.False);
    }

    [Test]
    public void Each_win_has_its_own_modifier_and_reward_and_then_the_last()
    {
        The.progress = The.setup.CreateDefaultSave();
        var level = new SceneObject("Level").Add<LevelConfig>();
        level.CreateNewLevelParameters();
        level.SetCampaignIndex(One, 1);
        level.levelModifiers = [null, new LevelModifierMoveLimit { MoveLimit = 9 }];
        level.levelParameters!.OnCompleteByDifficulty =
            [new GameActionReward { Reward = new(RewardType.GOLD, 1) }, new GameActionReward { Reward = new(RewardType.GOLD, 10) }];
        var strategy = new SceneObject("Board").Add<LevelModifierStrategyLevelDefault>();
        var action = new GameActionLevelOnComplete();
        var progress = ProgressLogic.GetLevelProgress(One, 1)!;
        foreach (var (wins, moves, gold) in new[] { (0, 50, 1), (1, 9, 11), (5, 9, 21) })
        {
            progress.TimesCompleted = wins;
            strategy.OnLevelLoad(One, 1, level);
            Assert.That(action.Perform(GameAction.Hash("level", level)), Is.EqualTo(GameActionResult.Ok));
            Assert.That((level.MoveLimit, The.progress.GetCurrentGold()), Is.EqualTo((moves, gold)));
        }
        Assert.That(action.Perform([]), Is.EqualTo(GameActionResult.ErrorContext));
    }
}
