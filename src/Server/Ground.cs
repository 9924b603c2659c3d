namespace Mirelglow.Backend;

/// <summary>What every service is built on. In its constructor a service makes its tables, reads its section and adds its paths.</summary>
sealed record Ground(Database Db, Catalogue Catalogue, Routes Routes, ProtocolKeys Keys, ServerOptions Options)
{
    public const long Minute = 60_000, Hour = 60 * Minute, Day = 24 * Hour;

    /// <summary>In Unix milliseconds, as all times of the server.</summary>
    public long Now => Options.Clock.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>
    /// When a wait is over that began then. Built into a game, the server has the player's own clock: what lies in the future was
    /// stored while that ran ahead, and holds nobody up.
    /// </summary>
    public long EndOf(long beginning, long wait) => beginning > Now + Minute ? 0 : beginning + wait;

    public bool IsOver(long? beginning, long wait) => beginning == null || EndOf(beginning.Value, wait) <= Now;

    /// <summary>Counted from 1970; a day begins at midnight UTC.</summary>
    public long Today => Now / Day;
}
