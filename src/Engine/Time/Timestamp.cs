namespace Glow;

/// <summary>
/// When something happened, kept beyond the run: the one way to store a time and to judge it later. It is UTC, so neither summer time nor a
/// journey moves it, and it goes by the <see cref="SteadyClock"/>, so neither does a clock that is wrong for a while.
/// </summary>
public readonly record struct Timestamp
{
    readonly DateTime utc;

    Timestamp(DateTime utc) => this.utc = DateTime.SpecifyKind(utc, DateTimeKind.Utc);

    public static Timestamp Now => OfTicks(StoredClock.Current.Now);

    /// <summary>Of a date that counts as UTC whatever it says of itself.</summary>
    public static Timestamp OfUtc(DateTime date) => new(date);
    public static Timestamp OfUnix(long seconds) =>
        OfTicks(DateTime.UnixEpoch.Ticks + Math.Clamp(seconds, 0, uint.MaxValue) * TimeSpan.TicksPerSecond);
    /// <summary>In UTC. A number that is no date reads as the first or the last day.</summary>
    public static Timestamp OfTicks(long ticks) => new(new DateTime(Math.Clamp(ticks, 0, DateTime.MaxValue.Ticks)));

    public DateTime Utc => utc;

    /// <summary>The day on the player's calendar.</summary>
    public DateOnly LocalDate => DateOnly.FromDateTime(utc.ToLocalTime());

    /// <summary>For how long somebody has waited since then; zero for the future.</summary>
    public TimeSpan Since => Max(StoredClock.Current.Now - utc.Ticks);
    /// <summary>How long until then; zero for the past.</summary>
    public TimeSpan Until => Max(utc.Ticks - StoredClock.Current.Now);

    /// <summary>
    /// What is left of a wait that began then. It is never longer than the whole, and one that another device stored while its clock ran
    /// ahead holds nobody up.
    /// </summary>
    public TimeSpan LeftOf(TimeSpan wait) => Until.Ticks > SteadyClock.Slack ? TimeSpan.Zero : Max((wait - Since).Ticks);
    public bool IsOver(TimeSpan wait) => LeftOf(wait) == TimeSpan.Zero;

    /// <summary>What is left of something that the player has had since then for so long: no wrong clock takes any of it.</summary>
    public TimeSpan LeftToKeep(TimeSpan length) => Max(length.Ticks - StoredClock.Current.Used(utc.Ticks));

    public static Timestamp operator +(Timestamp start, TimeSpan time) => OfTicks(start.utc.Ticks + time.Ticks);
    public static Timestamp operator -(Timestamp end, TimeSpan time) => OfTicks(end.utc.Ticks - time.Ticks);
    public static TimeSpan operator -(Timestamp end, Timestamp start) => end.utc - start.utc;

    /// <summary>As saves hold it. The mark tells it from the local times of old versions, which read it rightly too.</summary>
    public override string ToString() => DateText.Write(utc) + "Z";

    /// <summary>Without a mark a text is local time. False, with a log line, when it is no date.</summary>
    public static bool TryRead(string text, out Timestamp time)
    {
        bool isDate = DateText.TryRead(text, out var date);
        time = isDate ? new(date.ToUniversalTime()) : default;
        return isDate;
    }

    static TimeSpan Max(long ticks) => new(Math.Max(0, ticks));
}
