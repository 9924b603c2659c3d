namespace Glow;

/// <summary>
/// Messages for players' reports and for us. The context is the object that the message is about.
/// An error is a real fault: the player's terminal shows it, and a test fails on it. What faultless play says is less than that.
/// </summary>
public static class Log
{
    // For what happens before a host runs, and for tools that need none.
    static readonly LogBook withoutHost = new();

    /// <summary>Takes every message of the program, also those that are not printed.</summary>
    public static LogFile? File { get; set; }

    /// <summary>Workers write to that of the host whose work they do, also while it ends.</summary>
    internal static LogBook Book => Host.Running?.Log ?? withoutHost;

    /// <summary>Every message of this run, on the main thread. What a handler writes itself does not come back to it.</summary>
    public static event Action<LogMessage> Written { add => Book.Written += value; remove => Book.Written -= value; }

    public static void Info(string text, object? context = null) => Book.Write(LogKind.Info, text, context);
    public static void Warning(string text, object? context = null) => Book.Write(LogKind.Warning, text, context);
    public static void Error(string text, object? context = null) => Book.Write(LogKind.Error, text, context);
    public static void Exception(Exception error, object? context = null) => Book.Write(error, context);
}

public enum LogKind { Info, Warning, Error, Assertion, Exception }
