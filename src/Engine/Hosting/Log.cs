namespace Glow;

/// <summary>Messages for players' reports and for us. The context is the object that the message is about.</summary>
public static class Log
{
    public static void Info(string text, object? context = null) => Write(LogKind.Info, text, context);
    public static void Warning(string text, object? context = null) => Write(LogKind.Warning, text, context);
    public static void Error(string text, object? context = null) => Write(LogKind.Error, text, context);
    public static void Exception(Exception error, object? context = null) => Write(LogKind.Exception, error.ToString(), context);

    static void Write(LogKind kind, string text, object? context)
    {
        if (Host.IsRunning) Host.Current.Log.Write(kind, text, context);
        else Console.Error.WriteLine($"{kind}: {text}");
    }
}

public enum LogKind { Info, Warning, Error, Assertion, Exception }

public sealed class HostLog
{
    readonly List<string> allowed = [];

    /// <summary>Error lines that contain this text do not fail a test.</summary>
    public void AllowError(string text) => allowed.Add(text);

    public void Write(LogKind kind, string text, object? context)
    {
        string about = context == null ? "" : $" [{context}]";
        Console.Error.WriteLine($"{kind}: {text}{about}");
    }
}
