namespace Mirelglow;

/// <summary>A countdown in scaled game time: it stands still during a pause.</summary>
public sealed class Timer
{
    public float duration;
    public double endTime;

    /// <summary>Already ended.</summary>
    public Timer() { }

    public Timer(float duration, float initialPercent = 0)
    {
        this.duration = duration;
        endTime = Clock.Scaled + (1 - initialPercent) * duration;
    }

    public bool IsEnded => Clock.Scaled >= endTime;
    public float Left => (float)Math.Max(0, endTime - Clock.Scaled);
    public string LeftString => Countdown.Text(Left);
    public float GetCompletePercent() => Countdown.CompletePercent(duration, endTime - Clock.Scaled);

    /// <summary>Divides what is left by <paramref name="times"/>, so that the completed part jumps forward.</summary>
    public void Speedup(float times) => Countdown.Speedup(ref duration, ref endTime, Clock.Scaled, times);
}
