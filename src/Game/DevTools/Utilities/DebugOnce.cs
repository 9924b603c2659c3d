/*
 * Writes messages to the current host's log, and drops a text that has been logged before. The
 * methods named after a kind all go through LogOnce, which remembers texts in a set; the
 * three-argument Log skips that check. Set and switch are fetched through the current host at each
 * use.
 */
namespace Mirelglow;

/// <summary>For lines in code that runs every frame: each text is logged only the first time.</summary>
public static class DebugOnce
{
    sealed class Memory
    {
        public bool IsEnabled = true;
        public readonly HashSet<string> Texts = [];
    }

    static Memory Shared => Host.Current.State<Memory>();

    public static bool logsEnabled { get => Shared.IsEnabled; set => Shared.IsEnabled = value; }
    public static HashSet<string> onceMessages => Shared.Texts;

    public static void Log(object message, object? context = null) => LogOnce(message, LogKind.Info, context);
    public static void LogWarning(object message, object? context = null) => LogOnce(message, LogKind.Warning, context);
    public static void LogError(object message, object? context = null) => LogOnce(message, LogKind.Error, context);
    public static void LogException(Exception error, object? context = null) => LogOnce(error, LogKind.Exception, context);
    public static void LogAssert(object message, object? context = null) => LogOnce(message, LogKind.Assertion, context);

    public static void LogOnce(object message, LogKind kind, object? context)
    {
        // The text alone is the key, so a warning is dropped if the same text came as info. While
        // logs are off nothing is remembered, and the text can still appear later.
        if (logsEnabled && onceMessages.Add($"{message}")) Log(message, kind, context);
    }

    /// <summary>Every time.</summary>
    public static void Log(object message, LogKind kind, object? context)
    {
        if (kind == LogKind.Exception && message is Exception error) Host.Current.Log.Write(error, context);
        else Host.Current.Log.Write(kind, $"{message}", context);
    }
}
