namespace Glow;

/// <summary>
/// All that one run of a game can change. A window drives it frame by frame, and so does a test.
/// </summary>
public sealed class Host : IDisposable
{
    static Host? current;

    public static Host Current => current ?? throw new InvalidOperationException("No host runs: start one before you touch the game.");
    public static bool IsRunning => current != null;

    public ClockState Clock { get; } = new();
    public World World { get; } = new();

    /// <summary>The game's own static state hangs here, so that a new host starts afresh.</summary>
    public T State<T>() where T : class, new() => throw new NotImplementedException();

    public void Dispose() => current = null;
}
