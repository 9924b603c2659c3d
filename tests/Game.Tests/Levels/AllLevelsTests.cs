using System.Diagnostics;

namespace Mirelglow.Tests;

public sealed class AllLevelsTests
{
    Host host;

    [SetUp] public void Begin() => host = Host.Headless();
    [TearDown] public void End() => host.Dispose();

    static AllLevels Levels
    {
        get
        {
            AllLevels.InitializeLevels();
            return AllLevels.instance!;
        }
    }

    [Test]
    public void The_shipped_levels_fill_their_campaigns()
    {
        int announcements = 0;
        AllLevels.OnInitLevels += () => announcements++;
        var levels = Levels;
        AllLevels.InitializeLevels();
        host.Run(3);
        Assert.That(announcements, Is.EqualTo(1));
        Assert.That(levels.GetIntegrityCheckError(), Is.Null);
        Assert.That(levels.Count, Is.EqualTo(The.config.levelCount.Sum(pair => pair.value)));
        Assert.That(The.campaigns.GetLevelByIndex(Campaign.SecondCampaign, 1), Is.SameAs(levels.GetLevel(2)));
        Assert.That(levels.GetLevel(2)!.ToString(), Is.EqualTo("SecondCampaign 1 Mirelglow03"));
        Assert.That(levels.GetLevel(levels.Count), Is.Null);
    }

    [Test]
    public void A_level_with_an_unsupported_mechanic_is_replaced()
    {
        The.config.unsupportedMechanics = [MechanicKind.Jelly];
        foreach (string error in (string[])["unsupported mechanic: Jelly", "switching to default level"]) host.Log.AllowError(error);
        var replaced = (LevelConfig)Levels.GetLevel(Campaign.SecondCampaign, 1)!;
        host.Run();
        Assert.That((replaced.Owner.Name, replaced.GetTotalNoOfJellies(), replaced.levelParameters!.indexTotal),
            Is.EqualTo(("DefaultLevel", 0, 3)));
    }

    [Test]
    public void A_server_sends_new_limits_that_last()
    {
        var asked = new List<string>();
        string answer = """{"version":7,"moves":[11,0,13,-3]}""";
        host.Answer("/patch.php", request =>
        {
            asked.Add(new Uri(request.Address).PathAndQuery);
            return NetReply.OfText(answer);
        });
        The.config.levelsUpdateUrl = "https://levels.test";
        var levels = Levels;
        host.Until(() => levels.CurrentPatchVersion == 7);
        Assert.That((levels.GetLevel(0)!.MoveLimit, levels.GetLevel(2)!.MoveLimit, levels.GetLevel(2)!.patchVersion, levels.levelsVersion),
            Is.EqualTo((11, 13, 7, 7)));
        Assert.That(new[] { levels.GetLevel(1)!.MoveLimit, levels.GetLevel(3)!.MoveLimit },
            Has.All.Positive, "a limit below 1 is none that counts");
        Assert.That(asked[0], Is.EqualTo("/patch.php?game=com.mirelglow.game&gameversion=1.0&version=0"));

        // Ten minutes later it has nothing new, and the old limits stay.
        answer = """{"error":"up to date"}""";
        Clock.Scale = 100;
        host.Until(() => asked.Count > 1);
        host.Run(10);
        Assert.That(asked[1], Does.EndWith("version=7"));
        Assert.That(levels.GetLevel(0)!.MoveLimit, Is.EqualTo(11));
    }

    [Test]
    public void A_patch_of_another_version_of_the_game_does_not_count()
    {
        Prefs.SetInt(PrefsKind.levelsPatchVersion, 7);
        Assert.That(Levels.CurrentPatchVersion, Is.Zero);
    }

    [Test, NonParallelizable]
    public void Reading_all_levels_takes_no_time()
    {
        _ = Levels;                    // the first time compiles
        var owner = new SceneObject("Levels");
        long ReadOnce()
        {
            var watch = Stopwatch.StartNew();
            LevelFiles.ReadCampaigns(owner);
            return watch.ElapsedMilliseconds;
        }
        // On a busy machine most readings are interrupted: one that is not is enough.
        Assert.That(Enumerable.Range(0, 100).Any(_ => ReadOnce() < 50));
    }
}
