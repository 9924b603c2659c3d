namespace Glow.Tests;

/// <summary>A run of its own, whose error lines it collects.</summary>
sealed class CaughtErrors : IDisposable
{
    readonly Host host = Host.Headless();

    public List<string> Lines { get; } = [];

    public CaughtErrors() => host.Log.Written += message =>
    {
        if (message.IsError) Lines.Add(message.Text);
    };

    public void Dispose() => host.Dispose();
}
