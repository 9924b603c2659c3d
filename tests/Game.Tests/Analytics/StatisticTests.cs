using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Web;

namespace Mirelglow.Tests;

/// <summary>What is reported, when it goes out, and what it looks like.</summary>
public class StatisticTests
{
    Host host;

    [SetUp]
    public void Start()
    {
        host = Host.Headless();
        host.Network = Reach.Yes;
    }

    [TearDown] public void End() => host.Dispose();

    static List<JsonObject> Written(string file = "events") => [.. StatisticFiles.Read(file).Select(line => JsonObject.Parse(line)!)];

    static string[] Texts(List<JsonObject> events, string name) => [.. events.Select(line => line.GetString(name) ?? "")];

    /// <summary>What a service was told, as "event name=value name=value".</summary>
    static string[] Told(string service) =>
    [
        .. from line in Written(service)
           let parameters = line.GetArray("parameters")!.Select(parameter => parameter.AsObject!.Single())
           select line.GetString("event")
               + string.Concat(parameters.Select(pair => $" {pair.Key}={pair.Value.AsString ?? pair.Value.ToString()}")),
    ];

    List<NetRequest> Listen(string addressPart)
    {
        var heard = new List<NetRequest>();
        host.Transfers.Answer(addressPart, request =>
        {
            heard.Add(request);
            return NetReply.OfText("");
        });
        return heard;
    }

    [Test]
    public void Offline_events_reach_the_file_at_once_and_go_out_in_order_later()
    {
        var sent = Listen("log.php");
        The.config.logsUrl = "https://logs.example";
        StatisticCollector.Init();
        host.Network = Reach.No;
        DailyQuestCompleted.ReportDailyQuestCompleted("first");
        DailyQuestCollected.ReportDailyQuestCompleted("second\nline\t\"quoted\" & more");
        host.Run(2);
        Assert.That((Written().Count, sent.Count), Is.EqualTo((2, 0)));
        host.Network = Reach.Yes;
        PassGateStat.ReportPassGateStat("7", 5, 0, 5);
        host.Run(2);

        var events = Written();
        var query = HttpUtility.ParseQueryString(new Uri(sent.Single().Address).Query);
        Assert.That(Texts(events, "_t"), Is.EqualTo(new[] { "DailyQuestCompleted", "DailyQuestCollected", "PassGateStat" }));
        Assert.That(JsonObject.Parse(query["s"])!.GetArray("stats")!.Select(stat => stat.ToString()),
            Is.EqualTo(events.Select(stat => stat.ToString())));
        Assert.That((query["game"], query["version"]), Is.EqualTo((The.config.bundleID, The.config.Version)));
        Assert.That(events[1].GetString("questName"), Is.EqualTo("second\nline\t\"quoted\" & more"));
        Assert.That(events[0].GetString("StatisticEvent"), Is.EqualTo("GameEnded"), "the first of two names for one number");

        StatisticCollector.Error(LogKind.Error, "broken", new string('x', 9000), flush: true);
        host.Run(2);
        Assert.That((sent[1].Method, sent[1].Address), Is.EqualTo(("POST", "https://logs.example/log.php")), "too long for an address");
    }

    [Test]
    public void The_end_of_the_game_goes_out_although_no_frame_follows()
    {
        var sent = Listen("log.php");
        The.config.logsUrl = "https://logs.example";
        StatisticCollector.Init();
        GameEnded.GameEndedEvent();
        host.Dispose();
        Assert.That((sent.Single().Address.Contains("GameEnded"), sent[0].IsAwaitedAtEnd), Is.EqualTo((true, true)));
    }

    [Test]
    public void Each_service_is_told_in_its_own_words()
    {
        The.config.appsFlyerKey = "key";
        StatisticCollector.Init();
        DailyQuestCollected.ReportDailyQuestCompleted("WinLevels");
        StatisticCollector.SetUserId("ann");
        PassGateStat.ReportPassGateStat("7", 5, 0, 5);
        Assert.That(Written("analytics"), Is.Empty, "the service answers later");
        host.Run(2);

        string scene = Stage.ActiveName;
        Assert.That(Told("analytics"), Is.EqualTo(new[] { "daily_quest_collected quest_name=win_levels", $"error Level={scene}" }));
        Assert.That(Told("engine-analytics"),
            Is.EqualTo(new[] { "daily_quest_collected QuestName=WinLevels", $"error level={scene} rubies=0" }));
        Assert.That(Told("attribution"), Is.EqualTo(new[] { "DailyQuestCollected QuestName=WinLevels", "Error" }));
        Assert.That(Written("analytics")[0].GetObject("user")!.GetString("id"), Is.EqualTo("ann"));
    }

    [Test]
    public void The_first_25_events_wait_for_the_analytics_service()
    {
        host.Log.AllowError("Could not resolve all Firebase dependencies");
        OutsideService.Analytics.IsAvailable = false;
        StatisticCollector.Init();
        StatisticCollector.SetUserId("ann");
        host.Run(2);
        for (int i = 1; i <= 30; i++) DailyQuestCollected.ReportDailyQuestCompleted($"{i}");
        OutsideService.Analytics.IsAvailable = true;
        StatisticCollector.SetUserId("ann");
        host.Run(2);
        Assert.That(Told("analytics"), Has.Length.EqualTo(25).And.No.Member("daily_quest_collected quest_name=26"));
    }

    [Test]
    public void A_log_collector_gets_datagrams_until_one_fails()
    {
        Assert.That(StatisticCollector.CreateReporter(EStatisticsCollectorKind.Splunk), Is.Null, "no collector is named");
        using var collector = new UdpClient(new IPEndPoint(IPAddress.Loopback, 0)) { Client = { ReceiveTimeout = 60_000 } };
        var reporter = new SplunkUdpReporter("127.0.0.1", ((IPEndPoint)collector.Client.LocalEndPoint!).Port);
        reporter.Init();
        reporter.Write(new GameUpdate([new PassGateStat { gatePassed = "7" }]));
        IPEndPoint? sender = null;
        var batch = JsonObject.Parse(Encoding.UTF8.GetString(collector.Receive(ref sender)))!;
        Assert.That(batch.GetArray("stats")!.Single().AsObject!.GetString("gatePassed"), Is.EqualTo("7"));
        reporter.Write(new GameUpdate([new ErrorStat { logString = new string('x', 70_000) }]));
        reporter.Shutdown();
        Assert.That(The.setup.statisticEnabled, Is.False);
    }

    [Test]
    public void A_disk_that_takes_nothing_is_told_of_once()
    {
        var warnings = new List<string>();
        host.Log.Written += message => warnings.Add(message.Text);
        File.WriteAllText(Path.Combine(Device.DataFolder, "statistics"), "a file in the folder's place");
        StatisticCollector.Init();
        for (int i = 0; i < 3; i++) GameEnded.GameEndedEvent();
        Assert.That(Written(), Is.Empty);
        host.Run();
        Assert.That(warnings, Has.One.StartsWith("Statistics can't be written"));
    }

    [Test]
    public void On_a_phone_the_referrer_is_reported_and_hits_are_counted()
    {
        ((MemoryPlatform)host.Platform).Device = new DeviceFacts { Kind = PlatformKind.Android };
        LocalSettings.Json["installReferrer"] = "store?utm_source%3Dold%26broken%26utm_source%3Dshop%26utm_medium%3Dbig%2520banner";
        host.Stage.Load("Loader");
        host.Run(3);
        StatisticCollector.SendEventHit("SkipLevelFor", "videoAd", "", -1);

        var referrer = Written().Single();
        Assert.That(new[] { "utm_source", "UtmSource", "utm_medium", "utm_term" }.Select(referrer.GetStringOrNone),
            Is.EqualTo(new[] { "shop", "shop", "big banner", null }));
        Assert.That(Told("hits"), Is.EqualTo(new[] { "skip_level_for action=video_ad label= value=-1" }));
        Assert.That(Written("hits")[0].GetObject("user")!.GetString("campaign_source"), Is.EqualTo("shop"));
    }

    [Test]
    public void An_event_writes_its_own_values_first_and_leaves_out_defaults()
    {
        var stat = new LevelStat(null) { score = 500, comment = "", win = true, StatisticEvent = EStatisticEvent.LevelComplete };
        var json = JsonObject.Parse(stat.Serialize())!;
        Assert.That(json.Select(member => member.Key), Is.EqualTo(new[]
        {
            "_t", "score", "comment", "win", "Id", "StatisticEvent", "LevelName", "EventDate", "SceneName", "Platform",
        }));
        var lesson = JsonObject.Parse(new TutorialStat(wasCompleted: true, null) { index = 1 }.Serialize())!;
        Assert.That(lesson.Select(member => member.Key).Take(4), Is.EqualTo(new[] { "_t", "index", "WasCompleted", "Id" }));
        Assert.That(json.GetString("Id"), Has.Length.EqualTo(16).And.Not.EqualTo(new LevelStat(null).Id));
        Assert.That(json.GetString("EventDate"),
            Is.EqualTo(Clock.LocalText("dd'/'MM'/'yyyy h:mm tt")));
    }

    [Test]
    public void Each_error_is_reported_once_as_far_as_the_level_wants()
    {
        StatisticCollector.Error(LogKind.Error, "broken", "here", flush: false);
        StatisticCollector.Error(LogKind.Error, "broken", "there", flush: false);
        StatisticCollector.Error(LogKind.Warning, "broken", null, flush: false);
        StatisticCollector.Error(LogKind.Info, "fine", null, flush: false);
        The.setup.levelOfStatistic = 0;
        StatisticCollector.Error(LogKind.Error, "more", null, flush: false);
        StatisticCollector.Error(LogKind.Exception, "worse", null, flush: true);
        Assert.That(Texts(Written(), "errorType"), Is.EqualTo(new[] { "Error", "Warning", "Exception" }));
    }

    [Test]
    public void Popups_and_buttons_are_reported_only_when_the_server_asks_for_them()
    {
        StatisticCollector.Init();
        OpenPopupStat.CollectOpenPopup("WinLevelPopup");
        The.setup.SetAnalyticsKinds("1, 2,2,x,99");
        Assert.That(The.setup.GetAnalyticsKinds(), Is.EqualTo(new[] { EStatisticEvent.PopupOpenClose, EStatisticEvent.ButtonClick }));
        OpenPopupStat.CollectOpenPopup("LoseLevelPopup");
        ButtonClickStat.CollectButtonClick("Ok", new SceneObject("Ok", new SceneObject("Panel")), canClick: true);
        GameEnded.GameEndedEvent();
        Assert.That(Texts(Written(), "_t"), Is.EqualTo(new[] { "OpenPopupStat", "ButtonClickStat", "GameEnded" }));
        Assert.That(Written()[1].GetString("path"), Is.EqualTo("Panel/Ok"));
    }

    [Test]
    public void No_login_gets_into_the_statistics()
    {
        StatisticCollector.Init();
        GameInit.PlayerAuthorized(new AuthData("top-secret"), "a", "b", 3, "Steam");
        SignatureWrongStat.SendSignatureWrong("1", "https://game/login?loginToken=top-secret", "{\"loginToken\":\"top-secret\"}", "none");
        string written = string.Concat(Written());
        Assert.That(written, Does.Contain("https://game/login").And.Not.Contain("top-secret"));
    }

    [Test]
    public void Hits_are_made_of_whole_groups_of_three()
    {
        List<StatisticParameter> parameters =
        [
            .. StatisticParameter.CreateStatisticParameters("Finish", "Rats", -1), new("a", "Start"),
            new("b", "Crops"), new("c", "many"), new("d", "rest"),
        ];
        Assert.That(GoogleAnalyticParameter.CreateGoogleAnalyticParameters(parameters),
            Is.EqualTo(new GoogleAnalyticParameter[] { new("Finish", "Rats", -1), new("Start", "Crops", 0) }));
    }

    [TestCase("LevelStart", "level_start")]
    [TestCase("ABC", "a_b_c")]
    [TestCase("Level_Start", "level__start")]
    [TestCase("level_57", "level_57")]
    [TestCase("", "")]
    public void Names_for_analytics_services(string name, string expected) =>
        Assert.That(StatisticEventUtils.StringFormatForEvent(name), Is.EqualTo(expected));
}
