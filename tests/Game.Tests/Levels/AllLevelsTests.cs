using System.Net;
using System.Text;

namespace Mirelglow.Tests;

public sealed class AllLevelsTests
{
    Host host = null!;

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

    [Test] public void The_shipped_levels_fill_their_campaigns()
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

    [Test] public void A_level_with_an_unsupported_mechanic_is_replaced()
    {
        The.config.unsupportedMechanics = [MechanicKind.Jelly];
        foreach (string error in (string[])["unsupported mechanic: Jelly", "switching to default level"]) host.Log.AllowError(error);
        var replaced = (LevelConfig)Levels.GetLevel(Campaign.SecondCampaign, 1)!;
        host.Run();
        Assert.That((replaced.Owner.Name, replaced.GetTotalNoOfJellies(), replaced.levelParameters!.indexTotal), Is.EqualTo(("DefaultLevel", 0, 3)));
    }

    /// <summary>Answers one request after another, and keeps what was asked.</summary>
    sealed class PatchServer : IDisposable
    {
        readonly HttpListener listener = new();
        readonly List<string> asked = [];
        volatile string answer = "";

        public PatchServer(string answer)
        {
            this.answer = answer;
            for (int port = 42000; Address == ""; port++)
            {
                listener.Prefixes.Clear();
                listener.Prefixes.Add($"http://localhost:{port}/");
                try
                {
                    listener.Start();
                    Address = $"http://localhost:{port}";
                }
                catch (HttpListenerException) when (port < 42100) { }
            }
            new Thread(Serve) { IsBackground = true }.Start();
        }

        public string Address { get; } = "";
        public string Answer { set => answer = value; }
        public string[] Asked { get { lock (asked) return [.. asked]; } }

        void Serve()
        {
            try
            {
                while (true)
                {
                    var request = listener.GetContext();
                    lock (asked) asked.Add(request.Request.RawUrl!);
                    request.Response.Close(Encoding.UTF8.GetBytes(answer), willBlock: false);
                }
            }
            catch (Exception error) when (error is HttpListenerException or ObjectDisposedException) { }      // the test is over
        }

        public void Dispose() => listener.Close();
    }

    [Test] public void A_server_sends_new_limits_that_last()
    {
        using var server = new PatchServer("""{"version":7,"moves":[11,12,13]}""");
        host.Transfers.IsIsolated = false;
        The.config.levelsUpdateUrl = server.Address;
        var levels = Levels;
        WaitFor(() => levels.CurrentPatchVersion == 7);
        Assert.That((levels.GetLevel(0)!.MoveLimit, levels.GetLevel(2)!.MoveLimit, levels.GetLevel(2)!.patchVersion, levels.levelsVersion), Is.EqualTo((11, 13, 7, 7)));
        Assert.That(server.Asked[0], Is.EqualTo("/patch.php?game=com.mirelglow.game&gameversion=1.0&version=0"));

        // Ten minutes later it has nothing new, and the old limits stay.
        server.Answer = """{"error":"up to date"}""";
        Clock.Scale = 100;
        WaitFor(() => server.Asked.Length > 1);
        host.Run(10);
        Assert.That(server.Asked[1], Does.EndWith("version=7"));
        Assert.That(levels.GetLevel(0)!.MoveLimit, Is.EqualTo(11));
    }

    void WaitFor(Func<bool> condition)
    {
        for (int i = 0; i < 1000 && !condition(); i++)
        {
            host.Run();
            Thread.Sleep(5);      // the answer comes from a real socket
        }
        Assert.That(condition(), Is.True);
    }

    [Test] public void A_patch_of_another_version_of_the_game_does_not_count()
    {
        Prefs.SetInt(PrefsKind.levelsPatchVersion, 7);
        Assert.That(Levels.CurrentPatchVersion, Is.Zero);
    }

    [Test] public void Reading_all_levels_takes_no_time()
    {
        _ = Levels;                    // the first time compiles
        var owner = new SceneObject("Levels");
        var watch = System.Diagnostics.Stopwatch.StartNew();
        LevelFiles.ReadCampaigns(owner);
        Assert.That(watch.ElapsedMilliseconds, Is.LessThan(50));
    }
}
