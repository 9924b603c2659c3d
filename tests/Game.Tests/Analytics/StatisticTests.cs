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

    /// <summary>The file is written beside the game: waits for so many events.</summary>
    static List<JsonObject> Written(int count)
    {
        string file = Path.Combine(Device.DataFolder, "statistics.jsonl");
        string[] lines = [];
        SpinWait.SpinUntil(() => File.Exists(file) && (lines = File.ReadAllLines(file)).Length >= count, TimeSpan.FromMinutes(1));
        return [.. lines.Select(line => JsonObject.Parse(line)!)];
    }

    static string[] Texts(List<JsonObject> events, string name) => [.. events.Select(line => line.GetString(name) ?? "")];

    sealed class Sender : AbstractStatisticReporter
    {
        public readonly List<string> Sent = [];
        public override void Write(GameUpdate update) => Sent.AddRange(update.stats.Select(stat => stat.GetType().Name));
    }

    [Test]
    public void Offline_events_reach_the_file_at_once_and_go_out_in_order_later()
    {
        var sender = new Sender();
        StatisticCollector.Init();
        StatisticCollector.AddReporter(sender);
        host.Network = Reach.No;
        DailyQuestCompleted.ReportDailyQuestCompleted("first");
        DailyQuestCollected.ReportDailyQuestCompleted("second\nline\t\"quoted\"");
        Assert.That((Written(2).Count, sender.Sent.Count), Is.EqualTo((2, 0)));
        host.Network = Reach.Yes;
        PassGateStat.ReportPassGateStat("7", 5, 0, 5);
        var events = Written(3);
        Assert.That(Texts(events, "_t"), Is.EqualTo(new[] { "DailyQuestCompleted", "DailyQuestCollected", "PassGateStat" }).And.EqualTo(sender.Sent));
        Assert.That(events[1].GetString("questName"), Is.EqualTo("second\nline\t\"quoted\""));
        Assert.That(events[0].GetString("StatisticEvent"), Is.EqualTo("GameEnded"), "the first of two names for one number");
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
        Assert.That(json.GetString("Id"), Has.Length.EqualTo(16).And.Not.EqualTo(new LevelStat(null).Id));
        Assert.That(json.GetString("EventDate"),
            Is.EqualTo(Clock.LocalNow.ToString("dd'/'MM'/'yyyy h:mm tt", System.Globalization.CultureInfo.InvariantCulture)));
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
        Assert.That(Texts(Written(3), "errorType"), Is.EqualTo(new[] { "Error", "Warning", "Exception" }));
    }

    [Test]
    public void Popups_are_reported_only_when_the_server_asks_for_them()
    {
        StatisticCollector.Init();
        OpenPopupStat.CollectOpenPopup("WinLevelPopup");
        The.setup.SetAnalyticsKinds("1, 2,2,x,99");
        Assert.That(The.setup.GetAnalyticsKinds(), Is.EqualTo(new[] { EStatisticEvent.PopupOpenClose, EStatisticEvent.ButtonClick }));
        OpenPopupStat.CollectOpenPopup("LoseLevelPopup");
        GameEnded.GameEndedEvent();
        Assert.That(Texts(Written(2), "_t"), Is.EqualTo(new[] { "OpenPopupStat", "GameEnded" }));
    }

    [Test]
    public void No_login_gets_into_the_statistics()
    {
        StatisticCollector.Init();
        GameInit.PlayerAuthorized(new AuthData("top-secret"), "a", "b", 3, "Steam");
        SignatureWrongStat.SendSignatureWrong("1", "https://game/login?loginToken=top-secret", "{\"loginToken\":\"top-secret\"}", "none");
        string written = string.Concat(Written(2));
        Assert.That(written, Does.Contain("https://game/login").And.Not.Contain("top-secret"));
    }

    [Test]
    public void Hits_are_made_of_whole_groups_of_three()
    {
        List<StatisticParameter> parameters =
        [
            .. StatisticParameter.CreateStatisticParameters("Finish", "Rats", -1), new("a", "Start"), new("b", "Crops"), new("c", "many"), new("d", "rest"),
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
