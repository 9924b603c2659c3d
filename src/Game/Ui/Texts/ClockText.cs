using System.Globalization;

namespace Mirelglow;

/// <summary>A time as the screens' clocks show it: "4:05", and from an hour on "1:04:05".</summary>
public static class ClockText
{
    /// <summary>Letters that suffice for any time.</summary>
    public const int Longest = 16;

    /// <summary>Into the caller's own letters: a clock that ticks makes no garbage.</summary>
    /// <param name="hideSeconds">From an hour on.</param>
    /// <param name="isPadded">The first number has two digits too: "04:05".</param>
    public static ReadOnlySpan<char> Write(Span<char> letters, int totalSeconds, bool hideSeconds = false, bool isPadded = false)
    {
        int hours = totalSeconds / 3600, minutes = totalSeconds / 60 % 60, seconds = totalSeconds % 60;
        var (first, second) = hours > 0 ? (hours, minutes) : (minutes, seconds);
        string padding = isPadded && first < 10 ? "0" : "";
        var culture = CultureInfo.InvariantCulture;
        int length;
        if (hours > 0 && !hideSeconds) letters.TryWrite(culture, $"{padding}{first}:{second:00}:{seconds:00}", out length);
        else letters.TryWrite(culture, $"{padding}{first}:{second:00}", out length);
        return letters[..length];
    }
}
