using System.Globalization;

namespace Mirelglow;

/// <summary>What many parts of the game share: the time of saves, names in saves, texts, lists, the device.</summary>
public static partial class Utils
{
    public const float Epsilon = 0.0001f;

    public static DateTime UnixStartTime => DateTime.UnixEpoch;

    /// <summary>Whole UTC seconds since 1970, the time of all saves. A given date counts as UTC whatever its kind.</summary>
    public static int GetUnixTime(DateTime? time = null) => unchecked((int)(long)((time ?? Clock.UtcNow) - UnixStartTime).TotalSeconds);

    public static long UnixTimeMillis() => (long)(Clock.UtcNow - UnixStartTime).TotalMilliseconds;

    public static DateTime FromUnixTime(long seconds) => UnixStartTime.AddSeconds(seconds);

    /// <summary>A server may send any number: what lies outside the calendar becomes its first or last moment.</summary>
    public static DateTime FromUnixTimeMillis(long milliseconds) => UnixStartTime.AddMilliseconds(Math.Clamp(milliseconds,
        -UnixStartTime.Ticks / TimeSpan.TicksPerMillisecond, (DateTime.MaxValue - UnixStartTime).Ticks / TimeSpan.TicksPerMillisecond));

    public static string GetCurrentStringTime() => Clock.UtcNow.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);

    public static void SetTimeScale(float scale) => Clock.Scale = scale;

    /// <summary>Game time stands still.</summary>
    public static bool IsPaused() => Math.Abs(Clock.Scale) < Epsilon;
}
