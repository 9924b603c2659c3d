using System.Numerics;

namespace Mirelglow.Tests;

/// <summary>What a level played in the game scene brings to the village.</summary>
public class YieldTests
{
    /// <summary>Wins at once, so that the moves left sweep the board. Gives the air that was gathered before the win was settled.</summary>
    static int WinFirstLevel(Player player)
    {
        var host = player.Host;
        var level = (LevelConfig)AllLevels.FindLevel(1)!;
        level.tutorial = [];
        host.StartLevel(1);
        var board = The.gameLogic!;
        board.score = level.GetNeededScoreFor(1);
        board.Win();
        int gathered = 0;
        host.Until(() =>
        {
            gathered = Math.Max(gathered, CitybuilderInterface.GetCollectibleCount(CollectibleKind.AirElement));
            return IngamePopupGeneral.GetLastVisiblePopup() is WinLevelPopup;
        }, 20_000);
        host.Run(2);
        return gathered;
    }

    [TestCase(1, true, 400), TestCase(0, false, 600)]
    public void The_goals_take_the_counters_room_in_a_level_without_elements(int colours, bool isCounted, int width)
    {
        using var host = Host.Headless();
        The.levelAbstract = new SceneObject().Add(new LevelConfig { numberOfColours = colours });
        var panel = new SceneObject().Add(new ResourcePanel
        {
            taskBar = new SceneObject().Add(new EmptyWidget { Width = 400 }), resourcesPanel = new(), maxTaskBarWidth = 600,
        });
        host.Run(2);
        Assert.That((panel.resourcesPanel!.Active, panel.taskBar!.Width), Is.EqualTo((isCounted, width)));
    }

    [TestCase(1, 0, 1, 1)]
    [TestCase(3, 2, 1, 1)]
    [TestCase(12, 3, 90, 0)]
    [TestCase(13, 1, 80, 1)]
    [TestCase(70, 9, 50, 0)]
    public void A_win_saves_its_share_of_the_elements_and_the_first_three_a_blueprint(int reached,
        int earlierWins, int percent, int blueprints)
    {
        using var player = new Player(isRealGame: true);
        MadeUpProgress.TryReach(reached);
        ProgressLogic.GetLevelProgress(Campaign.FirstCampaign, 1)!.TimesCompleted = earlierWins;
        int gathered = WinFirstLevel(player);
        var save = player.Stored("Save_Data");
        Assert.That(gathered, Is.GreaterThan(1));
        Assert.That(
            (save.GetObject("collectibles")!["AirElement"]!.AsInt, save.GetObject("citybuilderProgress")!["blueprintCount"]?.AsInt ?? 0),
            Is.EqualTo((ReplayShare.Apply(percent, gathered), blueprints)));
        var panel = Stage.First<CollectedResourcesPanel>()!;
        Assert.That((panel.Owner.AllInChildren<CollectibleItemCount>().Single().label!.Text, panel.resourceListeners.Single().Owner.Active),
            Is.EqualTo(($"+{ReplayShare.Apply(percent, gathered)}", blueprints > 0)), "The win popup shows what was kept.");
        Assert.That(Stage.First<CitybuilderGameLogic>()!.resourceListeners[0]!.countLabel!.Text, Is.EqualTo($"+ {gathered}"),
            "So did the counter beside the board, before a replay's share was cut.");
    }

    [Test]
    public void A_level_counts_only_its_own_elements_and_a_replays_popup_their_share()
    {
        using var player = new Player(isRealGame: true);
        MadeUpProgress.TryReach(13);
        WinFirstLevel(player);
        int destroyed = The.gameLogic!.collectedColorStats[ColorKind.ResourceWood];
        var counters = Stage.First<CitybuilderGameLogic>()!.resourceListeners;
        Assert.That(counters.Select(counter => counter!.Owner.Active), Is.EqualTo(new[] { true, false, false, false }));

        var (air, bag) = (counters[0]!, new SceneObject("Bag") { Position = counters[0]!.Owner.Position + Vector3.UnitX });
        (air.winPopup, air.flyTargetPanel1) = (true, bag);
        air.Sync(allowGhostAnimation: false);
        player.Host.Run(50);
        Assert.That((air.countLabel!.Text, air.Owner.Position), Is.EqualTo(($"+ {ReplayShare.Apply(80, destroyed)}", bag.Position)));

        (air.kind, air.rewardKind) = (ColorKind.Special, SpecialRewardKind.Gold);
        air.Sync(allowGhostAnimation: false);
        Assert.That(air.countLabel.Text, Is.EqualTo("+6"), "the second win");
    }
}
