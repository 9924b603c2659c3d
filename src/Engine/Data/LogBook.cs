using System.Collections.Concurrent;

namespace Glow;

public readonly record struct LogMessage(LogKind Kind, string Text, string Stack, object? Context)
{
    public bool IsError => Kind >= LogKind.Error;
    public override string ToString() => Context == null ? $"{Kind}: {Text}" : $"{Kind}: {Text} [{Context}]";
}

/// <summary>One run's messages: printed at once, and handed to whoever listens, always on the main thread.</summary>
public sealed class LogBook(TextWriter? output = null)
{
    // An endless loop of errors must not fill the memory.
    const int MostKeptErrors = 100;

    readonly TextWriter output = output ?? Console.Error;
    readonly Thread mainThread = Thread.CurrentThread;
    readonly ConcurrentQueue<LogMessage> fromWorkers = new();
    string[] allowed = [];                                             // replaced as a whole, because workers read it
    readonly List<LogMessage> unexpected = [];
    bool handingOut;

    /// <summary>
    /// For players and tests, who look for what went wrong: prints no errors that are allowed, and nothing less than an error.
    /// </summary>
    public bool IsQuiet { get; set; }

    /// <summary>Every message but those that a handler of this event writes itself.</summary>
    public event Action<LogMessage>? Written;

    /// <summary>The first errors that nobody allowed: a test fails on them.</summary>
    public IReadOnlyList<LogMessage> UnexpectedErrors => unexpected;

    /// <summary>Error lines that contain this text are normal, also those already written.</summary>
    public void AllowError(string text)
    {
        allowed = [.. allowed, text];
        unexpected.RemoveAll(error => error.Text.Contains(text, StringComparison.Ordinal));
    }

    public void Write(LogKind kind, string text, object? context = null, string? stack = null)
    {
        // Finding the stack costs more than all the rest: only errors need it.
        bool wantsStack = stack == null && kind >= LogKind.Error;
        var message = new LogMessage(kind, text, stack ?? (wantsStack ? Environment.StackTrace : ""), context);
        string line = kind == LogKind.Exception ? $"{message}\n{message.Stack}" : message.ToString();
        if (!IsQuiet || IsUnexpected(message)) output.WriteLine(line);
        Log.File?.Write(line);
        if (Thread.CurrentThread == mainThread) HandOut(message);
        else fromWorkers.Enqueue(message);
    }

    public void Write(Exception error, object? context = null) =>
        Write(LogKind.Exception, $"{error.GetType().Name}: {error.Message}", context, error.ToString());

    /// <summary>Once per frame: hands out what workers wrote.</summary>
    public void Deliver()
    {
        while (fromWorkers.TryDequeue(out var message)) HandOut(message);
    }

    bool IsUnexpected(LogMessage message) =>
        message.IsError && !Array.Exists(allowed, part => message.Text.Contains(part, StringComparison.Ordinal));

    void HandOut(in LogMessage message)
    {
        if (unexpected.Count < MostKeptErrors && IsUnexpected(message)) unexpected.Add(message);
        if (handingOut || Written == null) return;
        handingOut = true;
        try
        {
            Written(message);
        }
        catch (Exception error)
        {
            output.WriteLine($"A listener of the log failed: {error}");
        }
        finally
        {
            handingOut = false;
        }
    }
}
