namespace Mirelglow.Tests;

/// <summary>The JSON of levels is what saves, servers and digests rely on.</summary>
public sealed class LevelFormatTests
{
    Host host;

    [SetUp] public void Begin() => host = Host.Headless();
    [TearDown] public void End() => host.Dispose();

    static LevelConfig NewLevel() => new SceneObject("Level").Add<LevelConfig>();

    static LevelConfig Read(string json)
    {
        var level = NewLevel();
        LevelConfig.Deserialize(json, level);
        return level;
    }

    [Test]
    public void A_new_level_writes_its_defaults_in_the_order_of_the_format()
    {
        Assert.That(NewLevel().Serialize().Replace("\n", "").Replace("\t", ""), Is.EqualTo(
            """{"numberOfColours":6,"ChangelingWeights":[],"freeBoosters":[],"gate":[],"followCustom":[],"secondStarKoef":1.25,"thirdStarKoef":1.5"""
            + ""","TargetPieces":[],"ItemGenerator":[],"tutorial":[],"TargetScore":100000,"MoveLimit":50,"scene":2}"""));
        Assert.That(NewLevel().Serialize(), Does.StartWith("{\n\t\"numberOfColours\":6,\n"));
    }

    [Test]
    public void Missing_numbers_read_as_0_and_missing_fractions_stay()
    {
        var level = Read("{}");
        Assert.That((level.numberOfColours, level.TargetScore, level.MoveLimit, level.scene), Is.EqualTo((0, 0, 0, 0)));
        Assert.That((level.secondStarKoef, level.thirdStarKoef), Is.EqualTo((1.25f, 1.5f)));
        Assert.That(level.author, Is.Empty);
        Assert.That(level.winTargets, Is.Null);
    }

    [Test]
    public void A_level_with_everything_survives_writing_and_reading()
    {
        var level = NewLevel();
        level.author = "Ana \"Ñ\"";
        level.rows = [new Row(2, ItemKind.Chocolate), new Row()];
        var teleport = new TeleportConfig { column = -1, row = -1 };
        level.rows[0]!.cells![1] = new CellConfig { teleport = teleport, gravity = GravityDirection.Left, isPassable = false };
        level.levelModifiers = [new LevelModifierMoveLimitRatio { MoveLimitRatio = 0.5f }, null];
        var harvest = new ItemCount { ItemKind = ItemKind.Harvest, Color = ColorKind.Red1, Count = 3 };
        level.winTargets = [new WinTarget { WinCondition = WinCondition.CollectTargetItems, TargetPieces = [harvest] }];
        level.tutorial =
            [new TutorialStep { tutorialKind = TutorialKind.JellyDestroy, popupOffset = new(0, 20), rows = [new TutorialRow(2)] }];
        level.test = new Test { moves = [new TestMove { combo1 = new Coords { x = 1 }, combo2 = new Coords { y = 2 }, waitAfter = 0.5f }] };
        string text = level.Serialize();

        var back = Read(text);
        // Texts that were absent come back empty.
        (back.authorEmail, back.id, back.description) = (null, null, null);
        Assert.That(back.Serialize(), Is.EqualTo(text));
        Assert.That(back.author, Is.EqualTo(level.author));
        Assert.That(back.levelModifiers![1], Is.Null);
    }

    [TestCase("Scores", WinCondition.Scores, 0)]
    [TestCase("1", WinCondition.Scores, 0)]
    [TestCase("scores", WinCondition.None, 1)]
    [TestCase("", WinCondition.None, 0)]
    public void Members_are_read_by_exact_name_or_number(string name, WinCondition expected, int errors)
    {
        var level = Read($$"""{"WinCondition":"{{name}}"}""");
        Assert.That(level.WinCondition, Is.EqualTo(expected));
        Assert.That(host.Log.UnexpectedErrors, Has.Count.EqualTo(errors));
    }

    [Test]
    public void Digests_ignore_limits_and_see_the_board()
    {
        var level = NewLevel();
        Assert.That(level.GetStructureHash(), Is.EqualTo(Digest.Base64(Digest.Sha1("None\n"))));
        level.rows = [new Row(1)];
        var (structure, full) = (level.GetStructureHash(), level.GetFullHash());
        level.MoveLimit = 7;
        Assert.That((level.GetStructureHash(), level.GetFullHash()), Is.EqualTo((structure, full)));
        level.numberOfColours = 4;
        Assert.That(level.GetStructureHash(), Is.EqualTo(structure));
        Assert.That(level.GetFullHash(), Is.Not.EqualTo(full));
        level.rows[0]!.cells![0]!.cage = true;
        Assert.That(level.GetStructureHash(), Is.Not.EqualTo(structure));
    }
}
