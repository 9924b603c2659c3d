namespace Mirelglow;

/// <summary>A countdown in real time since the start, whatever the game's time does.</summary>
public sealed class RealTimer : ClockTimer
{
    public RealTimer() { }
    public RealTimer(float duration, float initialPercent = 0) : base(duration, initialPercent) { }

    protected override double Now => Clock.Real;

    public float Passed => (float)Math.Max(0, duration - (endTime - Now));

    /// <summary>Later for positive values.</summary>
    public void Shift(float seconds) => endTime += seconds;

    public void Reset() => endTime = Now + duration;

    public void Reset(float newDuration)
    {
        duration = newDuration;
        Reset();
    }
}
