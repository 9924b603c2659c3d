namespace Mirelglow;

/// <summary>A countdown in scaled game time: it stands still during a pause.</summary>
public sealed class Timer : ClockTimer
{
    public Timer() { }
    public Timer(float duration, float initialPercent = 0) : base(duration, initialPercent) { }

    protected override double Now => Clock.Scaled;
}
