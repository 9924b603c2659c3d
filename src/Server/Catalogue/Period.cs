namespace Mirelglow.Backend;

/// <summary>When something is on offer, in Unix milliseconds. Both ends belong to it.</summary>
readonly record struct Period(long From, long Until)
{
    // The year 2200: games need an end, and one that they can count down to.
    const long Never = 7_258_118_400_000;

    public static Period Read(Entry entry)
    {
        var period = new Period(entry.Time("from", absent: 0), entry.Time("until", absent: Never));
        if (period.Until <= period.From) entry.Fault("ends before it begins");
        return period;
    }

    public bool Contains(long time) => From <= time && time <= Until;
}
