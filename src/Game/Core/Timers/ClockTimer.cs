using System.Globalization;

namespace Mirelglow;

/// <summary>A timer on one of the game's clocks. Its owner asks it; it does nothing by itself.</summary>
public abstract class ClockTimer
{
    public float duration;
    public double endTime;

    /// <summary>Already ended.</summary>
    protected ClockTimer() { }

    /// <param name="initialPercent">The fraction that has passed at the start.</param>
    protected ClockTimer(float duration, float initialPercent)
    {
        this.duration = duration;
        endTime = Now + (1 - initialPercent) * duration;
    }

    protected abstract double Now { get; }

    public bool IsEnded => Now >= endTime;
    public float Left => (float)Math.Max(0, endTime - Now);
    public string LeftString => Text(Left);
    public float GetCompletePercent() => CompletePercent(duration, endTime - Now);

    /// <summary>Divides what is left by <paramref name="times"/>, so that the completed part jumps forward.</summary>
    public void Speedup(float times)
    {
        double newEnd = Now + Left / times;
        duration -= (float)(endTime - newEnd);
        endTime = newEnd;
    }

    internal static float CompletePercent(float duration, double left) => duration > 0 ? (float)Math.Clamp(1 - left / duration, 0, 1) : 1;

    /// <summary>Minutes that never wrap into hours, and seconds: "62:05".</summary>
    internal static string Text(float left)
    {
        int seconds = (int)left;
        return string.Create(CultureInfo.InvariantCulture, $"{seconds / 60}:{seconds % 60:00}");
    }
}
