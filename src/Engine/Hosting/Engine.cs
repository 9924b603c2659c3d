namespace Glow;

/// <summary>The running program.</summary>
public static class Engine
{
    /// <summary>All game code, hooks and callbacks run on the main thread; workers only load, decode, transfer and write.</summary>
    public static bool IsMainThread => Host.Current.OnMainThread;

    /// <summary>Ends the program after this frame.</summary>
    public static void Quit() => Host.Current.Platform.Quit();

    /// <summary>Hands a worker's result to the main thread, which calls it with the finished transfers of the next frame.</summary>
    public static void Post(Action action) => Host.Current.Post(action);
}
