using Glow;

namespace Mirelglow.Backend;

/// <summary>The server's <see cref="SteadyClock"/>. Its database holds it, as it holds the times that were read from it.</summary>
sealed class StoredClock
{
    readonly Database db;
    readonly TimeProvider computer;
    readonly SteadyClock clock;
    long saved;

    public StoredClock(Database db, TimeProvider computer)
    {
        (this.db, this.computer) = (db, computer);
        db.Define("CREATE TABLE IF NOT EXISTS clock (id INTEGER PRIMARY KEY CHECK (id = 0), state TEXT NOT NULL)");
        clock = SteadyClock.Parse(db.Text("SELECT state FROM clock") ?? "");
    }

    public SteadyClock Read()
    {
        clock.Read(computer.GetUtcNow().UtcTicks);
        // To the minute is exact enough, and spares most requests a write.
        if (clock.Now - saved < SteadyClock.Slack) return clock;
        db.Run("INSERT OR REPLACE INTO clock VALUES (0, $1)", clock.ToString());
        saved = clock.Now;
        return clock;
    }
}
