/*
 * Holds countdown arithmetic without a clock of its own: callers pass in the seconds left or the
 * present time.
 */
using System.Globalization;

namespace Mirelglow;

/// <summary>What the three timers share.</summary>
static class Countdown
{
    public static float CompletePercent(float duration, double left) => duration > 0 ? (float)Math.Clamp(1 - left / duration, 0, 1) : 1;

    /// <summary>Minutes that never wrap into hours, and seconds: "62:05".</summary>
    public static string Text(float left)
    {
        int seconds = (int)left;
        return string.Create(CultureInfo.InvariantCulture, $"{seconds / 60}:{Utils.Format00(seconds % 60)}");
    }

    public static void Speedup(ref float duration, ref double endTime, double now, float times)
    {
        double newEnd = now + Math.Max(0, endTime - now) / times;
        // With 40 of 60 seconds left, times 2 leaves 20 and cuts the duration to 40, so the
        // completed part rises from 1/3 to 1/2.
        duration -= (float)(endTime - newEnd);
        endTime = newEnd;
    }
}
