namespace Mirelglow;

public enum LogPrefixKind { None = 0, CityBuilder = 1 }

public enum ErrorKind { None = 0, Debug = 1, Warning = 2, Error = 3, Fatal = 4 }

public sealed record ErrorWithKind(string Message, ErrorKind ErrorKind);

/// <summary>
/// The game's own way to the log: it can mark a line with the part of the game that speaks, and it remembers the last
/// messages. Errors of the engine are passed on to the statistics.
/// </summary>
public static class Logger
{
    sealed class Kept
    {
        public readonly List<ErrorWithKind> Errors = [];
        public bool DebugLogEnabled;
    }

    const int MostKept = 11;

    // Left-overs of connections that end; they tell nothing about the game.
    static readonly string[] uninteresting =
        ["because the networkView 'AllocatedID:", "not found during lookup", "Couldn't perform remote Network.Destroy"];

    /// <summary>The most recent messages, oldest first.</summary>
    public static List<ErrorWithKind> errors => Host.Current.State<Kept>().Errors;

    /// <summary>For developers to hang lines of their own on; the game's are written either way.</summary>
    public static bool DebugLogEnabled
    {
        get => Host.Current.State<Kept>().DebugLogEnabled;
        set => Host.Current.State<Kept>().DebugLogEnabled = value;
    }

    public static void e(LogPrefixKind kind, string text) => Glow.Log.Error(GetPrefix(kind, text));
    public static void d(LogPrefixKind kind, string text) => Glow.Log.Info(GetPrefix(kind, text));
    public static void w(LogPrefixKind kind, string text) => Glow.Log.Warning(GetPrefix(kind, text));

    public static void LogError(string text)
    {
        AddError(text, ErrorKind.Error);
        Glow.Log.Error(text);
    }

    public static void LogWarning(string text)
    {
        AddError(text, ErrorKind.Warning);
        Glow.Log.Warning(text);
    }

    public static void Log(string text)
    {
        AddError(text, ErrorKind.Debug);
        Glow.Log.Info(text);
    }

    public static void e(string text) => LogError(text);
    public static void w(string text) => LogWarning(text);

    /// <summary>Remembered as a warning, written as information.</summary>
    public static void d(string text)
    {
        AddError(text, ErrorKind.Warning);
        Glow.Log.Info(text);
    }

    public static string GetPrefix(LogPrefixKind kind, string text) =>
        kind == LogPrefixKind.None ? text : $"[<color=#7A7AA3>{kind}</color>] {text}";

    public static void AddError(string text, ErrorKind kind)
    {
        var kept = errors;
        while (kept.Count >= MostKept) kept.RemoveAt(0);
        if (kept.Count == 0 || kept[^1].Message != text) kept.Add(new ErrorWithKind(text, kind));
    }

    public static void RegisterCustomLogHandler() => Glow.Log.Written += HandleLog;
    public static void UnRegisterCustomLogHandler() => Glow.Log.Written -= HandleLog;

    static void HandleLog(LogMessage message)
    {
        if (message.Kind < LogKind.Error) return;
        foreach (string text in uninteresting)
            if (message.Text.Contains(text, StringComparison.Ordinal)) return;
        StatisticCollector.Error(message.Kind, message.Text, message.Stack, flush: false);
    }
}
