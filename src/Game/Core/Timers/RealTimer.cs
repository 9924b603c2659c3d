namespace Mirelglow;

/// <summary>A countdown in real time since the start, whatever the game's time does.</summary>
public sealed class RealTimer
{
    public float duration;
    public double endTime;

    /// <summary>Already ended.</summary>
    public RealTimer() { }

    public RealTimer(float duration, float initialPercent = 0)
    {
        this.duration = duration;
        endTime = Clock.Real + (1 - initialPercent) * duration;
    }

    public bool IsEnded => Clock.Real >= endTime;
    public float Left => (float)Math.Max(0, endTime - Clock.Real);
    public float Passed => (float)Math.Max(0, duration - (endTime - Clock.Real));
    public string LeftString => Countdown.Text(Left);
    public float GetCompletePercent() => Countdown.CompletePercent(duration, endTime - Clock.Real);

    /// <summary>Divides what is left by <paramref name="times"/>, so that the completed part jumps forward.</summary>
    public void Speedup(float times) => Countdown.Speedup(ref duration, ref endTime, Clock.Real, times);

    /// <summary>Later for positive values.</summary>
    public void Shift(float seconds) => endTime += seconds;

    public void Reset() => endTime = Clock.Real + duration;

    public void Reset(float newDuration)
    {
        duration = newDuration;
        Reset();
    }
}
