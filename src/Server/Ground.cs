namespace Mirelglow.Backend;

/// <summary>What every service is built on. In its constructor a service makes its tables, reads its section and adds its paths.</summary>
sealed record Ground(Database Db, Catalogue Catalogue, Routes Routes, ProtocolKeys Keys, ServerOptions Options)
{
    public const long Minute = 60_000, Hour = 60 * Minute, Day = 24 * Hour;

    /// <summary>In Unix milliseconds, as all times of the server.</summary>
    public long Now => Options.Clock.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>Counted from 1970; a day begins at midnight UTC.</summary>
    public long Today => Now / Day;
}
