namespace Mirelglow;

/// <summary>A countdown on the clock of saves: it goes on while the program is closed, as long as its owner keeps the end.</summary>
public sealed class DateTimeTimer
{
    public float duration;
    public DateTime endTime = Now;

    static DateTime Now => Timestamp.Now.Utc;

    /// <summary>Ended as soon as the clock moves on.</summary>
    public DateTimeTimer() { }

    public DateTimeTimer(float duration, float initialPercent = 0)
    {
        this.duration = duration;
        endTime += Milliseconds((1 - initialPercent) * duration);
    }

    /// <summary>Not yet at the exact end.</summary>
    public bool IsEnded => Now > endTime;
    public float Left => (float)Math.Max(0, (endTime - Now).TotalSeconds);
    public string LeftString => ClockTimer.Text(Left);
    public float GetCompletePercent() => ClockTimer.CompletePercent(duration, (endTime - Now).TotalSeconds);

    /// <summary>Later for positive values.</summary>
    public void Shift(float seconds) => endTime += Milliseconds(seconds);

    static TimeSpan Milliseconds(float seconds) => TimeSpan.FromMilliseconds(Math.Round(seconds * 1000.0));
}
