using System.Globalization;
using System.Net.Sockets;

namespace Mirelglow;

/// <summary>Collects what players meet and hands it on in batches. Offline they wait for the reporters that send them.</summary>
public static class StatisticCollector
{
    /// <summary>A long time offline costs the oldest events, not the memory.</summary>
    const int MostWaiting = 1000;

    sealed class State : IDisposable
    {
        public readonly List<GameStat> Requests = [];
        /// <summary>Flushed, but not yet given to the reporters that need a network.</summary>
        public readonly List<GameStat> Unsent = [];
        public readonly HashSet<string> ReportedErrors = [];
        public readonly List<AbstractStatisticReporter> Reporters = [];
        public bool IsInitialized;

        public void Dispose()
        {
            foreach (var reporter in Reporters) reporter.Shutdown();
        }
    }

    static State Run => Host.Current.State<State>();

    /// <summary>Once per run. Events that are flushed earlier are lost.</summary>
    public static void Init()
    {
        var run = Run;
        if (run.IsInitialized) return;
        Log.Info("Initializing Statistics...");
        if (IsIgnored(The.setup.ignoreIp))
        {
            The.setup.statisticEnabled = false;
            return;
        }
        run.IsInitialized = true;
        run.Reporters.Add(new FileReporter());
        string kinds = "";
        foreach (var kind in The.setup.statisticsKind)
        {
            kinds += EnumText.Name(kind) + ",";
            if (CreateReporter(kind) is { } reporter) run.Reporters.Add(reporter);
        }
        Log.Info("Initializing Statistics...Done: " + kinds);
    }

    // Without a network a machine may take seconds to find its own address, so it is asked only about a real one.
    static bool IsIgnored(string addressPrefix) =>
        addressPrefix.Length > 0 && char.IsAsciiDigit(addressPrefix[0])
        && Net.LocalAddresses().FirstOrDefault(address => !address.Contains(':', StringComparison.Ordinal)) is { } own
        && own.StartsWith(addressPrefix, StringComparison.Ordinal);

    /// <summary>None when it can't be set up.</summary>
    public static AbstractStatisticReporter? CreateReporter(EStatisticsCollectorKind kind)
    {
        AbstractStatisticReporter reporter = kind switch
        {
            EStatisticsCollectorKind.Splunk => new SplunkUdpReporter(The.setup.splunkDomain, The.setup.splunkPort),
            EStatisticsCollectorKind.PHP => new PhpReporter(),
            EStatisticsCollectorKind.Firebase => new FirebaseReporter(),
            EStatisticsCollectorKind.EngineAnalytics => new EngineStatReporter(),
            EStatisticsCollectorKind.AppsFlyer => new AppsFlyerReporter(),
            _ => new EmptyStatisticCollector(),
        };
        try
        {
            reporter.Init();
        }
        catch (Exception error) when (error is SocketException or ArgumentException)
        {
            Log.Warning("Failed to init stat client:" + error.Message);
            reporter.Shutdown();
            return null;
        }
        if (reporter is SplunkUdpReporter) Log.Info("Statistic enabled");
        if (reporter is EmptyStatisticCollector) Log.Info("Statistic disabled for flash");
        return reporter;
    }

    /// <summary>Keeps the event for the next batch.</summary>
    public static void Add(GameStat stat) => Keep(Run.Requests, stat);

    static void Keep(List<GameStat> waiting, GameStat stat)
    {
        if (waiting.Count >= MostWaiting) waiting.RemoveAt(0);
        waiting.Add(stat);
    }

    /// <summary>Sends when something waits.</summary>
    public static void Apply()
    {
        if (Run.Requests.Count + Run.Unsent.Count > 0) Flush();
    }

    /// <summary>Sends all that waits as one batch.</summary>
    public static void Flush()
    {
        var run = Run;
        if (!The.setup.statisticEnabled) return;
        if (run.Reporters.Exists(static reporter => reporter.NeedsNetwork))
            foreach (var stat in run.Requests) Keep(run.Unsent, stat);
        HandOn(run.Requests, needsNetwork: false);
        if (run.Unsent.Count > 0 && Net.IsReachable(The.config.logsUrl)) HandOn(run.Unsent, needsNetwork: true);
    }

    static void HandOn(List<GameStat> waiting, bool needsNetwork)
    {
        if (waiting.Count == 0) return;
        var update = new GameUpdate(waiting);
        // First: a reporter that logs an error comes back here with it.
        waiting.Clear();
        foreach (var reporter in Run.Reporters)
            if (reporter.NeedsNetwork == needsNetwork) reporter.Write(update);
    }

    public static void SetUserId(string id)
    {
        foreach (var reporter in Run.Reporters) reporter.SetUserId(id);
    }

    /// <summary>Reports an error message of the log, each once per run.</summary>
    public static void Error(LogKind kind, string text, string? stack, bool flush)
    {
        if (IsExcluded(kind, The.setup.levelOfStatistic) || !The.setup.statisticEnabled) return;
        Init();
        string name = EnumText.Name(kind);
        if (Run.Reporters.Count == 0 || !Run.ReportedErrors.Add(name + text)) return;
        Add(new ErrorStat { errorType = name, logString = text, stackTrace = stack });
        if (flush) Flush();
        else Apply();
    }

    static bool IsExcluded(LogKind kind, int level) => kind switch
    {
        LogKind.Info => level <= 2,
        LogKind.Warning => level <= 1,
        LogKind.Error => level <= 0,
        LogKind.Exception => level < 0,
        _ => false,
    };

    /// <summary>Tells analytics services of something at once. Only phones have them.</summary>
    public static void SendEventHit(string eventCategory, List<StatisticParameter> parameters)
    {
        if (Device.Facts.Kind is not (PlatformKind.Android or PlatformKind.IOS) || !The.setup.logAnalytics) return;
        if (The.config.HasFlag(Flag.DebugStatistics)) StatisticEventUtils.DebugLogStaticParameters("StatisticCollector", parameters);
        string category = StatisticEventUtils.StringFormatForEvent(eventCategory);
        StatisticEventUtils.FormatStatisticParametersForEvent(parameters);
        OutsideService.Analytics.LogEvent(category, StatisticParameter.ConvertToFirebaseParameters(parameters));
        foreach (var hit in GoogleAnalyticParameter.CreateGoogleAnalyticParameters(parameters))
            UniversalAnalytics.instance.Alive()?.SendHit(category, hit);
    }

    public static void SendEventHit(string eventCategory, string eventAction, string eventLabel, int eventValue) =>
        SendEventHit(eventCategory, StatisticParameter.CreateStatisticParameters(eventAction, eventLabel, eventValue));

    /// <summary>Event numbers between commas; <see cref="EStatisticEvent.None"/> alone when none is valid.</summary>
    public static List<EStatisticEvent> ParseAnalyticsSettingsString(string text)
    {
        var kinds = new List<EStatisticEvent>();
        foreach (string part in text.Split(','))
            if (int.TryParse(part, CultureInfo.InvariantCulture, out int number) && Enum.IsDefined((EStatisticEvent)number)
                && !kinds.Contains((EStatisticEvent)number))
                kinds.Add((EStatisticEvent)number);
        return kinds.Count > 0 ? kinds : [EStatisticEvent.None];
    }
}
