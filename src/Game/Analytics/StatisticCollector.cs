using System.Globalization;

namespace Mirelglow;

/// <summary>Collects what players meet and hands it on in batches. Offline the events wait.</summary>
public static class StatisticCollector
{
    /// <summary>A long time offline costs the oldest events, not the memory.</summary>
    const int MostWaiting = 1000;

    sealed class State : IDisposable
    {
        public readonly List<GameStat> Requests = [];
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
        string kinds = "";
        foreach (var kind in The.setup.statisticsKind)
        {
            kinds += EnumText.Name(kind) + ",";
            if (CreateReporter(kind) is { } reporter) run.Reporters.Add(reporter);
        }
        run.IsInitialized = true;
        Log.Info("Initializing Statistics...Done: " + kinds);
    }

    // Without a network a machine may take seconds to find its own address, so it is asked only about a real one.
    static bool IsIgnored(string addressPrefix) =>
        addressPrefix.Length > 0 && char.IsAsciiDigit(addressPrefix[0])
        && Net.LocalAddresses().FirstOrDefault(address => !address.Contains(':', StringComparison.Ordinal)) is { } own
        && own.StartsWith(addressPrefix, StringComparison.Ordinal);

    /// <summary>The file stands in for the log script. The other services are not to be had on a desktop.</summary>
    static AbstractStatisticReporter? CreateReporter(EStatisticsCollectorKind kind)
    {
        if (kind != EStatisticsCollectorKind.PHP) return null;
        var reporter = new FileReporter();
        reporter.Init();
        return reporter;
    }

    /// <summary>Keeps the event for the next batch.</summary>
    public static void Add(GameStat stat)
    {
        var requests = Run.Requests;
        if (requests.Count >= MostWaiting) requests.RemoveAt(0);
        requests.Add(stat);
    }

    /// <summary>Sends when something waits.</summary>
    public static void Apply()
    {
        if (Run.Requests.Count > 0) Flush();
    }

    /// <summary>Sends all that waits as one batch.</summary>
    public static void Flush()
    {
        var run = Run;
        if (run.Requests.Count == 0 || !The.setup.statisticEnabled || !Net.IsReachable(The.config.logsUrl)) return;
        var update = new GameUpdate(run.Requests);
        foreach (var reporter in run.Reporters) reporter.Write(update);
        run.Requests.Clear();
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
        Add(new EventHitStat
        {
            category = StatisticEventUtils.StringFormatForEvent(eventCategory),
            parameters = StatisticEventUtils.FormatStatisticParametersForEvent(parameters),
        });
        Flush();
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
