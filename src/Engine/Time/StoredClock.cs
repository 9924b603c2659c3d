namespace Glow;

/// <summary>The running host's <see cref="SteadyClock"/>, saved in one step with every time that was read from it.</summary>
sealed class StoredClock
{
    const string Key = "clock";

    readonly SteadyClock clock = SteadyClock.Parse(Store.Get(Key, ""));
    double? lastLook;

    public StoredClock() => Host.Current.Store.Saving += () => Store.Set(Key, Read().ToString());

    public static SteadyClock Current => Host.Current.State<StoredClock>().Read();

    SteadyClock Read()
    {
        clock.Read(Clock.UtcNow.Ticks, lastLook is { } before ? (long)((Clock.Real - before) * TimeSpan.TicksPerSecond) : null);
        lastLook = Clock.Real;
        return clock;
    }
}
