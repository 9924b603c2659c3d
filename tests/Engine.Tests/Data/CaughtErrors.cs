namespace Glow.Tests;

/// <summary>Collects the error lines that are written while it lives.</summary>
sealed class CaughtErrors : IDisposable
{
    public List<string> Lines { get; } = [];
    public CaughtErrors() => Log.Written += Add;
    public void Dispose() => Log.Written -= Add;

    void Add(LogMessage message)
    {
        if (message.IsError) Lines.Add(message.Text);
    }
}
