using System.Numerics;

namespace Mirelglow.Tests;

/// <summary>What a level played in the game scene brings to the village.</summary>
public class YieldTests
{
    /// <summary>Counts the candies that carry air.</summary>
    sealed class AirCandies : GameEventHandler
    {
        public int Count;

        public override void Handle(GameEvent? e)
        {
            if (e is GameEventCandyDestroyed { color: ColorKind.ResourceWood, type: ItemKind.Normal }) Count++;
        }
    }

    /// <summary>Wins at once, so that the moves left sweep the board.</summary>
    static AirCandies BeginToWinFirstLevel(Player player)
    {
        var level = (LevelConfig)AllLevels.FindLevel(1)!;
        level.tutorial = [];
        player.Host.StartLevel(1);
        var candies = new AirCandies();
        The.gameEventManager.InstallEventHandler(GameEventKind.CandyCollected, candies);
        The.gameLogic!.score = level.GetNeededScoreFor(1);
        The.gameLogic.Win();
        return candies;
    }

    static int WinFirstLevel(Player player)
    {
        var candies = BeginToWinFirstLevel(player);
        player.Host.Until(() => IngamePopupGeneral.GetLastVisiblePopup() is WinLevelPopup, 20_000);
        player.Host.Run(2);
        return candies.Count;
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
        Assert.That(Stage.First<CitybuilderGameLogic>()!.resourceListeners[0]!.countLabel!.Text,
            Is.EqualTo($"+ {ReplayShare.Apply(percent, gathered)}"), "So does the counter beside the board.");
    }

    [Test]
    public void A_replay_that_is_left_or_killed_yields_no_more_than_a_won_one([Values] bool isKilled)
    {
        using var player = new Player(isRealGame: true);
        MadeUpProgress.TryReach(70);
        int before = CitybuilderInterface.GetCollectibleCount(CollectibleKind.AirElement);
        var candies = BeginToWinFirstLevel(player);
        for (int i = 0; i < 40; i++) The.gameEventManager.Fire(new GameEventCandyDestroyed(ColorKind.ResourceWood, ItemKind.Normal));
        Saves.SaveProgress();
        player.Host.Run();
        int gathered = candies.Count;
        if (isKilled)
        {
            player.Kill();
            player.Host.EnterMapFromMenu();
        }
        else
        {
            The.scenesLogic.LoadWorldMapScene();
            player.Host.Until(static () => The.gameLogic == null);
            gathered = candies.Count;
        }
        Assert.That(CitybuilderInterface.GetCollectibleCount(CollectibleKind.AirElement), Is.EqualTo(before + ReplayShare.Apply(50, gathered)));
    }

    [Test]
    public void A_level_counts_only_its_own_elements_and_a_replays_popup_their_share()
    {
        using var player = new Player(isRealGame: true);
        MadeUpProgress.TryReach(13);
        int gathered = WinFirstLevel(player);
        var counters = Stage.First<CitybuilderGameLogic>()!.resourceListeners;
        Assert.That(counters.Select(counter => counter!.Owner.Active), Is.EqualTo(new[] { true, false, false, false }));

        var (air, bag) = (counters[0]!, new SceneObject("Bag") { Position = counters[0]!.Owner.Position + Vector3.UnitX });
        (air.winPopup, air.flyTargetPanel1) = (true, bag);
        air.Sync(allowGhostAnimation: false);
        player.Host.Run(50);
        Assert.That((air.countLabel!.Text, air.Owner.Position), Is.EqualTo(($"+ {ReplayShare.Apply(80, gathered)}", bag.Position)));

        (air.kind, air.rewardKind) = (ColorKind.Special, SpecialRewardKind.Gold);
        air.Sync(allowGhostAnimation: false);
        Assert.That(air.countLabel.Text, Is.EqualTo("+6"), "the second win");
    }
}
