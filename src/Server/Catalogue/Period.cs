namespace Mirelglow.Backend;

/// <summary>When something is on offer, in Unix milliseconds. Both ends belong to it.</summary>
/// <param name="Every">It comes again so long after each beginning; 0 for once.</param>
readonly record struct Period(long From, long Until, long Every = 0)
{
    // The year 2200: games need an end, and one that they can count down to.
    const long Never = 7_258_118_400_000;

    public static Period Read(Entry entry)
    {
        var period = new Period(entry.Time("from", absent: 0), entry.Time("until", absent: Never),
            entry.Number("everyDays", least: 1, absent: 0) * Ground.Day);
        if (period.Until <= period.From) entry.Fault("ends before it begins");
        if (period.Every > 0 && period.Until - period.From > period.Every) entry.Fault("comes again before it has ended");
        return period;
    }

    /// <summary>Its turn that runs at this time, or else the next one. None when it is over for good.</summary>
    public Period? TurnAt(long time)
    {
        if (time <= Until) return this;
        if (Every == 0) return null;
        long later = (time - Until + Every - 1) / Every * Every;
        return new Period(From + later, Until + later);
    }

    public bool Contains(long time) => TurnAt(time)?.From <= time;
}
