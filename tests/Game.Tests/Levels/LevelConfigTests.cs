namespace Mirelglow.Tests;

public sealed class LevelConfigTests
{
    Host host;
    LevelConfig level;

    [SetUp]
    public void Begin()
    {
        host = Host.Headless();
        level = new SceneObject("Level").Add<LevelConfig>();
    }

    [TearDown] public void End() => host.Dispose();

    [TestCase(1000, 1.25f, 1250)]
    [TestCase(333, 1.25f, 416)]
    public void The_second_star_is_a_factor_of_the_first(int score, float factor, int expected)
    {
        (level.TargetScore, level.secondStarKoef) = (score, factor);
        Assert.That(level.GetNeededScoreFor(2), Is.EqualTo(expected));
    }

    [Test]
    public void Repair_leaves_a_level_that_can_be_lost()
    {
        (level.MoveLimit, level.TargetScore, level.secondStarKoef, level.thirdStarKoef) = (-5, 0, 0.5f, float.NaN);
        level.description = new string('x', 300);
        level.CheckAndFix();
        Assert.That((level.MoveLimit, level.TargetScore, level.WinCondition), Is.EqualTo((1, 1, WinCondition.Scores)));
        Assert.That((level.secondStarKoef, level.thirdStarKoef), Is.EqualTo((1f, 1.5f)));
        Assert.That(level.description, Has.Length.EqualTo(200));
    }

    [Test]
    public void A_short_grid_grows_to_the_visible_board()
    {
        (level.numberOfColumns, level.numberOfRows, level.offsetX) = (3, 2, 1);
        level.Check();
        Assert.That(level.rows, Has.Count.EqualTo(2));
        Assert.That(level.rows![1]!.cells, Has.Count.EqualTo(4));
        Assert.That(level.GetCell(2, 1), Is.SameAs(level.rows[1]!.cells![3]));
        Assert.That(level.GetCell(3, 1), Is.Null);
    }

    [Test]
    public void Rows_come_and_go_in_the_board_the_test_and_the_tutorial()
    {
        level.numberOfColumns = 7;
        level.AddRow(0);
        level.GetTestCell(0, 0).lives = 5;
        level.tutorial.Add(new TutorialStep { rows = [new TutorialRow(7)] });
        level.AddRow(0, ItemKind.Chocolate);
        Assert.That(level.GetTotalNoOfChocolate(), Is.EqualTo(7));
        Assert.That(level.GetTestCell(0, 1).lives, Is.EqualTo(5));
        Assert.That(level.tutorial[0]!.rows, Has.Count.EqualTo(2));
        level.RemoveRow(0);
        Assert.That((level.numberOfRows, level.GetTotalNoOfChocolate(), level.GetTestCell(0, 0).lives), Is.EqualTo((1, 0, 5)));
    }

    [Test]
    public void Mechanics_follow_from_the_pieces_and_squares()
    {
        level.TimeLimit = 30;
        level.ItemGenerator = [new() { ItemKind = ItemKind.Harvest }, new() { ItemKind = ItemKind.Harvest, ColorKind = ColorKind.Blue5 }];
        level.rows = [new Row(2)];
        level.rows[0]!.cells![0] = new CellConfig { isAvalable = true, startItem = ItemKind.Creme3, cellKind = CellKind.Jelly3 };
        level.rows[0]!.cells![1] = new CellConfig { startItem = ItemKind.Cake };
        Assert.That(level.ListUniqueMechanics(), Is.EqualTo(new[]
        {
            MechanicKind.TimeLimit, MechanicKind.MoveLimit, MechanicKind.TimeMoveLimit, MechanicKind.Harvest, MechanicKind.Harvest36,
            MechanicKind.GenerateNonHarvest, MechanicKind.Creme, MechanicKind.Creme34, MechanicKind.Jelly, MechanicKind.Jelly34,
        }));
    }

    [Test]
    public void Old_cell_kinds_become_items()
    {
        level.rows =
            [new Row { cells = [new CellConfig { cellKind = (CellKind)4 }, new CellConfig { startItem = ItemKind.NormalWithChangeling }] }];
        Assert.That(level.FixLevelFormat(), Is.True);
        Assert.That(level.FixLevelFormat(), Is.False);
        var cells = level.rows[0]!.cells!;
        Assert.That((cells[0]!.startItem, cells[0]!.cellKind, cells[1]!.startItem, cells[1]!.changeling),
            Is.EqualTo((ItemKind.Creme2, CellKind.Jelly2, ItemKind.Normal, true)));
    }

    [Test]
    public void The_played_copy_is_its_own()
    {
        level.rows = [new Row(1)];
        level.TargetPieces = [new ItemCount()];
        var copy = Entity.Spawn(level);
        copy.TargetPieces[0]!.Decrease();
        copy.rows![0]!.cells![0]!.cage = true;
        Assert.That((level.TargetPieces[0]!.Count, level.rows[0]!.cells![0]!.cage), Is.EqualTo((1, false)));
    }

    [TestCase(23, 14)]
    [TestCase(20, 12)]
    [TestCase(25, 16)]     // single precision: just above 15
    [TestCase(1, 1)]
    [TestCase(0, 0)]
    public void A_share_of_the_moves_is_rounded_up(int moves, int expected)
    {
        level.MoveLimit = moves;
        LevelModifier.Deserialize("""{"_t":"LevelModifierMoveLimitRatio"}""")!.OnLevelLoad(Campaign.FirstCampaign, 1, level);
        Assert.That(level.MoveLimit, Is.EqualTo(expected));
    }

    [Test]
    public void Modifiers_and_actions_are_read_by_their_tags()
    {
        host.Log.AllowError("Unknown type hint Nothing");
        var list = (LevelModifierList)LevelModifier.Deserialize(
            """{"_t":"LevelModifierList","Modifiers":[{"_t":"Nothing"},{"_t":"LevelModifierMoveLimit"},{"_t":"LevelModifierTargetScore","TargetScore":7}]}""")!;
        list.OnLevelLoad(Campaign.FirstCampaign, 1, level);
        Assert.That((level.MoveLimit, level.TargetScore, list.GetScores(level)), Is.EqualTo((0, 7, 7)));
        Assert.That(GameAction.Deserialize("""{"_t":"GameActionReward","Reward":{"amount":3}}"""), Is.InstanceOf<GameActionReward>());
    }

    [Test]
    public void Goals_are_told_with_their_pieces_and_limits()
    {
        foreach (var (key, text) in new[]
        {
            ("WinConditionCollectTargetItemsTimeLimitMoveLimit", "Collect in {3}, {2}:\n{0}"),
            ("WinConditionCollectTargetItemsShort", "Collect:{0}"),
            ("WinConditionCollectTargetItemsFailed", "Missing:{0}"), ("MovesOut", "No moves"), ("MovesPlu", "moves"),
            ("MinutesNom", "min"), ("ItemKindHarvestRed1Plu", "herbs"),
        })
            Localization.ReplaceKey(key, text);
        (level.WinCondition, level.MoveLimit, level.TimeLimit) = (WinCondition.CollectTargetItems, 20, 60);
        level.TargetPieces =
            [new() { ItemKind = ItemKind.Harvest, Color = ColorKind.Red1, Count = 5 }, new() { ItemKind = ItemKind.Cake, Count = 0 }];
        Assert.That(level.GetFullTargetText(), Is.EqualTo("Collect in 20\u00A0moves, 1\u00A0min:\n5 [HarvestRed1]\u00A0herbs"));
        Assert.That(level.GetShortTargetText(), Is.EqualTo("Collect:\n5 [HarvestRed1]\u00A0herbs"));
        Assert.That(level.GetLostTargetText(LostCondition.MovesOut), Is.EqualTo("No moves\nMissing:\n5 [HarvestRed1]\u00A0herbs"));
        Assert.That(level.GetLostTargetText(LostCondition.NoPossibleMoves), Does.StartWith("Missing"));
    }

    [Test]
    public void Every_goal_has_its_texts()
    {
        foreach (var goal in EnumText.Values<WinCondition>().Skip(1))
            foreach (string ending in (string[])["", "MoveLimit", "TimeLimit", "TimeLimitMoveLimit", "Short", "Failed"])
                Assert.That(Localization.Has($"WinCondition{goal}{ending}"), $"{goal}{ending}");
    }
}
