using System.Globalization;

namespace Mirelglow;

/// <summary>What many parts of the game share: the time of saves, names in saves, texts, lists, the device.</summary>
public static partial class Utils
{
    public const float Epsilon = 0.0001f;

    public static DateTime UnixStartTime => DateTime.UnixEpoch;

    /// <summary>
    /// Whole seconds since 1970 of a <see cref="Timestamp"/>, the time of all saves. A given date counts as UTC whatever its kind.
    /// </summary>
    public static int GetUnixTime(DateTime? time = null) =>
        unchecked((int)(long)((time ?? Timestamp.Now.Utc) - UnixStartTime).TotalSeconds);

    /// <summary>What is left of a wait that began at that Unix second, in whole seconds.</summary>
    public static int GetSecondsLeft(int begun, int wait) =>
        (int)Math.Ceiling(Timestamp.OfUnix(begun).LeftOf(TimeSpan.FromSeconds(wait)).TotalSeconds);

    /// <summary>By the computer's clock, for dates on the calendar such as those of the server's events.</summary>
    public static long UnixTimeMillis(DateTime? time = null) =>
        ((time ?? Clock.UtcNow) - UnixStartTime).Ticks / TimeSpan.TicksPerMillisecond;

    public static DateTime FromUnixTime(long seconds) => UnixStartTime.AddSeconds(seconds);

    /// <summary>A server may send any number: what lies outside the calendar becomes its first or last moment.</summary>
    public static DateTime FromUnixTimeMillis(long milliseconds) => UnixStartTime.AddMilliseconds(Math.Clamp(milliseconds,
        -UnixStartTime.Ticks / TimeSpan.TicksPerMillisecond, (DateTime.MaxValue - UnixStartTime).Ticks / TimeSpan.TicksPerMillisecond));

    public static string GetCurrentStringTime() => Clock.UtcNow.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);

    public static void SetTimeScale(float scale) => Clock.Scale = scale;

    /// <summary>Game time stands still.</summary>
    public static bool IsPaused() => Math.Abs(Clock.Scale) < Epsilon;
}
