namespace Mirelglow.Tests;

/// <summary>What all parts of a run share.</summary>
public class TheTests
{
    Host host;

    [SetUp] public void Start() => host = Host.Headless();
    [TearDown] public void End() => host.Dispose();

    [Test]
    public void A_level_goes_with_its_object()
    {
        var level = new SceneObject().Add<LevelConfig>();
        The.levelAbstract = level;
        Assert.That(The.level, Is.SameAs(level));
        Entity.DestroyNow(level.Owner);
        Assert.That(The.levelAbstract is null);
    }

    [Test]
    public void A_new_run_starts_afresh()
    {
        var setup = The.setup;
        The.gameKind = GameKind.Editor;
        host.Dispose();
        host = Host.Headless();
        Assert.That((The.gameKind, ReferenceEquals(The.setup, setup), ReferenceEquals(The.setup, The.setupInit)),
            Is.EqualTo((GameKind.Dev, false, true)));
    }

    [Test]
    public void The_built_in_level_can_be_played()
    {
        var level = (LevelConfig)The.setup.InitDefaultLevel(new SceneObject().Add<LevelConfig>())!;
        Assert.That((level.numberOfColumns, level.rows!.Count, level.rows[8]!.cells!.Count,
            level.numberOfColours, level.MoveLimit, level.TargetScore),
            Is.EqualTo((9, 9, 9, 4, 18, 50000)));
    }
}
