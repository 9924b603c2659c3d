namespace Glow;

/// <summary>The running program.</summary>
public static class Engine
{
    /// <summary>All game code, hooks and callbacks run on the main thread; workers only load, decode, transfer and write.</summary>
    public static bool IsMainThread => Host.Current.OnMainThread;

    /// <summary>Ends the program after this frame.</summary>
    public static void Quit() => Host.Current.Platform.Quit();

    /// <summary>
    /// Gives work to another thread, so that no frame waits for it. Without a window it is done at once: how busy the machine is
    /// must not decide in which frame it ends.
    /// </summary>
    public static void Work(Action work)
    {
        if (Host.Current.Platform is MemoryPlatform) work();
        else Task.Run(work);
    }

    /// <summary>Hands a worker's result to the main thread, which calls it with the finished transfers of the next frame.</summary>
    public static void Post(Action action) => Host.Current.Post(action);
}
