using System.Globalization;

namespace Glow;

/// <summary>
/// The time of everything that is stored. A computer's clock may be wrong for some minutes after each start, and when it goes back
/// nobody can tell whether it is wrong now or was wrong before. So this one never goes back: it goes on from where it was, as fast as
/// the computer's does, until that has caught up. What is stored is only judged by it, and never rewritten. Thus a clock that is right
/// again has cost nothing, one that was set forward and back gives nothing twice, and nobody waits for a date that was never true.
/// </summary>
/// <remarks>All times are ticks. The server is built with this file too.</remarks>
sealed class SteadyClock
{
    /// <summary>So far the computer's clock may be put right without having been wrong.</summary>
    public const long Slack = TimeSpan.TicksPerMinute;

    /// <summary>A clock that goes back, and soon shows again what it had shown, was set by hand: meanwhile nobody has waited.</summary>
    const long Moment = 10 * TimeSpan.TicksPerMinute;

    const int MostKept = 50;

    /// <summary>Saves count seconds in 32 bits: a clock that leaps beyond this day is wrong.</summary>
    static readonly long lastDay = new DateTime(2037, 1, 1).Ticks;

    /// <summary>The computer's clock went back, and has not caught up yet.</summary>
    /// <param name="Since">From here on times were stored by the clock as it is now, or while it ran ahead.</param>
    /// <param name="To">What it showed after that.</param>
    /// <param name="HadRunAhead">It came back to a time that it had skipped, so it seems to be right now.</param>
    readonly record struct Setback(long Since, long To, long By, bool HadRunAhead);

    /// <summary>It has caught up: the times between these two were stored by a clock that was wrong then or before.</summary>
    /// <param name="Missed">What the player may have waited beyond what has been counted.</param>
    /// <param name="Later">How far it was beyond all that had been when it caught up.</param>
    readonly record struct Correction(long Since, long Until, long Missed, long Later);

    readonly List<Setback> setbacks = [];
    readonly List<Correction> corrections = [];

    /// <summary>The last stretch that was skipped, as while the game is closed; if the clock has run ahead since, it began then.</summary>
    long skippedFrom, skippedTo, aheadSince;
    /// <summary>By all setbacks together.</summary>
    long behind;

    /// <summary>At the last look; 0 before the first.</summary>
    public long Now { get; private set; }

    /// <param name="computer">What the computer's clock shows.</param>
    public long Read(long computer)
    {
        long shown = computer + behind;
        if (Math.Abs(shown - Now) > Slack) shown = FollowLeap(computer);
        return Now = Math.Max(Now, shown);
    }

    long FollowLeap(long computer)
    {
        // As if the clock had never gone back, or only the first time, and so on.
        long shown = computer;
        for (int i = 0; i <= setbacks.Count; i++)
        {
            if (shown >= Now - Slack && (shown <= lastDay || Now > lastDay || Now == 0))
            {
                (skippedFrom, skippedTo, aheadSince) = (Now == 0 ? shown : Now, shown, shown);
                if (i < setbacks.Count) PutRight(i, later: Math.Max(0, shown - Now));
                return shown;
            }
            if (i < setbacks.Count) shown += setbacks[i].By;
        }
        bool hadRunAhead = shown >= skippedFrom - Slack && shown < skippedTo;
        long since = hadRunAhead ? aheadSince : Now;
        // Saves hold whole seconds.
        Add(new Setback(since - since % TimeSpan.TicksPerSecond, shown, Now - shown, hadRunAhead));
        return Now;
    }

    void Add(Setback setback)
    {
        if (setbacks.Count < MostKept) setbacks.Add(setback);
        else setbacks[^1] = setbacks[^1] with { By = setbacks[^1].By + setback.By };
        behind += setback.By;
    }

    void PutRight(int first, long later)
    {
        var setback = setbacks[first];
        // Perhaps it runs ahead again.
        if (setback.HadRunAhead) (skippedFrom, aheadSince) = (setback.To, setback.Since);
        corrections.Add(new Correction(setback.Since, Now, setback.HadRunAhead ? setback.By : 0, later));
        if (corrections.Count > MostKept) corrections.RemoveAt(0);
        setbacks.RemoveRange(first, setbacks.Count - first);
        behind = setbacks.Sum(static left => left.By);
    }

    /// <summary>How long somebody has waited since then: the most that it can be.</summary>
    public long Waited(long begun)
    {
        foreach (var wrong in corrections)
            if (wrong.Later > Moment && begun >= wrong.Since && begun <= wrong.Until) return Now - begun + wrong.Missed;
        return Now - begun;
    }

    /// <summary>How long somebody has had something since then: the least that it can be.</summary>
    public long Used(long begun)
    {
        foreach (var wrong in corrections)
            if (begun >= wrong.Since && begun <= wrong.Until) begun += wrong.Later;
        foreach (var setback in setbacks)
            if (begun <= setback.To) begun += Math.Max(0, setback.By);
        return Now - begun;
    }

    /// <summary>All that it knows, for <see cref="Parse"/>.</summary>
    public override string ToString() => string.Join(' ', (IEnumerable<long>)
    [
        Now, skippedFrom, skippedTo, aheadSince, setbacks.Count,
        .. setbacks.SelectMany(static setback => (long[])[setback.Since, setback.To, setback.By, setback.HadRunAhead ? 1 : 0]),
        .. corrections.SelectMany(static wrong => (long[])[wrong.Since, wrong.Until, wrong.Missed, wrong.Later]),
    ]);

    /// <summary>What can't be read begins anew.</summary>
    public static SteadyClock Parse(string text)
    {
        long[] numbers =
            [.. text.Split(' ').Select(static part => long.TryParse(part, CultureInfo.InvariantCulture, out long number) ? number : -1)];
        var clock = new SteadyClock();
        if (numbers is not [> 0, _, _, _, >= 0 and <= MostKept, ..]) return clock;
        (clock.Now, clock.skippedFrom, clock.skippedTo, clock.aheadSince) = (numbers[0], numbers[1], numbers[2], numbers[3]);
        int end = 5 + (int)numbers[4] * 4;
        for (int i = 5; i + 3 < Math.Min(end, numbers.Length); i += 4)
            clock.Add(new Setback(numbers[i], numbers[i + 1], numbers[i + 2], numbers[i + 3] == 1));
        for (int i = end; i + 3 < numbers.Length; i += 4)
            clock.corrections.Add(new Correction(numbers[i], numbers[i + 1], numbers[i + 2], numbers[i + 3]));
        return clock;
    }
}
