namespace Mirelglow.Backend;

/// <summary>What every service is built on. In its constructor a service makes its tables, reads its section and adds its paths.</summary>
sealed record Ground(Database Db, Catalogue Catalogue, Routes Routes, ProtocolKeys Keys, ServerOptions Options)
{
    public const long Minute = 60_000, Hour = 60 * Minute, Day = 24 * Hour;

    readonly StoredClock clock = new(Db, Options.Clock);

    /// <summary>In Unix milliseconds, as all times of the server. It never goes back, whatever the computer's clock does.</summary>
    public long Now => ToMilliseconds(clock.Read().Now);

    /// <summary>What the computer's clock shows: for what the operator has dated.</summary>
    public long Date => Options.Clock.GetUtcNow().ToUnixTimeMilliseconds();

    public bool IsOver(long? beginning, long wait) => beginning == null || beginning + wait <= Now;

    /// <summary>
    /// Counted from 1970. It changes at midnight UTC with the calendar's date, and is ahead of that by as many days as <see cref="Now"/>.
    /// </summary>
    public long Today => (Now + Day / 2 - Date) / Day + Date / Day;

    static long ToMilliseconds(long ticks) => (ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerMillisecond;
}
