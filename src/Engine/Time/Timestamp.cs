namespace Glow;

/// <summary>
/// When something happened, kept beyond the run: the one way to compare a stored time with the clock. It is UTC, so neither summer time
/// nor a journey moves it. One that lies in the future was stored while the clock ran ahead: it holds nobody up, and counts as now for
/// whatever has been going on since.
/// </summary>
public readonly record struct Timestamp
{
    /// <summary>So far a clock may be put right without having been wrong.</summary>
    static readonly TimeSpan slack = TimeSpan.FromMinutes(1);

    readonly DateTime utc;

    Timestamp(DateTime utc) => this.utc = DateTime.SpecifyKind(utc, DateTimeKind.Utc);

    public static Timestamp Now => new(Clock.UtcNow);

    /// <summary>Of a date that counts as UTC whatever it says of itself.</summary>
    public static Timestamp OfUtc(DateTime date) => new(date);
    public static Timestamp OfUnix(long seconds) =>
        OfTicks(DateTime.UnixEpoch.Ticks + Math.Clamp(seconds, 0, uint.MaxValue) * TimeSpan.TicksPerSecond);
    /// <summary>In UTC. A number that is no date reads as the first or the last day.</summary>
    public static Timestamp OfTicks(long ticks) => new(new DateTime(Math.Clamp(ticks, 0, DateTime.MaxValue.Ticks)));

    /// <summary>How long ago; zero for the future.</summary>
    public TimeSpan Since => Max(Clock.UtcNow - utc);
    /// <summary>How long until then; zero for the past. Of a beginning: by how much the clock ran ahead.</summary>
    public TimeSpan Until => Max(utc - Clock.UtcNow);

    /// <summary>What is left of a wait that began then. It is never longer than the whole.</summary>
    public TimeSpan LeftOf(TimeSpan wait) => Until > slack ? TimeSpan.Zero : Max(wait - Since);
    public bool IsOver(TimeSpan wait) => LeftOf(wait) == TimeSpan.Zero;

    public static Timestamp operator +(Timestamp start, TimeSpan time) => OfTicks(start.utc.Ticks + time.Ticks);
    public static Timestamp operator -(Timestamp end, TimeSpan time) => OfTicks(end.utc.Ticks - time.Ticks);

    /// <summary>As saves hold it. The mark tells it from the local times of old versions, which read it rightly too.</summary>
    public override string ToString() => DateText.Write(utc) + "Z";

    /// <summary>Without a mark a text is local time. False, with a log line, when it is no date.</summary>
    public static bool TryRead(string text, out Timestamp time)
    {
        bool isDate = DateText.TryRead(text, out var date);
        time = isDate ? new(date.ToUniversalTime()) : default;
        return isDate;
    }

    static TimeSpan Max(TimeSpan time) => time > TimeSpan.Zero ? time : TimeSpan.Zero;
}
