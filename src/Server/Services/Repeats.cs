namespace Mirelglow.Backend;

/// <summary>
/// A game that got no answer sends its request again, unchanged. The answer is stored in the same step as what the request changed,
/// so it counts once even when the server was killed in between. Each player has a ring of answers, which never grows.
/// </summary>
sealed class Repeats
{
    // Three quarters of an hour of pings.
    const int AnswersEach = 128;

    sealed record Known(long LastSerial, string? Answer);

    readonly Database db;

    public Repeats(Database db)
    {
        this.db = db;
        db.Define("""
            CREATE TABLE IF NOT EXISTS answers (
                player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
                slot INTEGER NOT NULL,
                serial INTEGER NOT NULL,
                request TEXT NOT NULL,
                answer TEXT NOT NULL,
                PRIMARY KEY (player, slot)) WITHOUT ROWID
            """);
    }

    /// <param name="request">A text that no other request has.</param>
    public Reply Once(long player, string request, Func<Reply> answer)
    {
        var known = db.First(row => new Known(row.GetInt64(0), row[1] as string),
            "SELECT coalesce(max(serial), 0), max(CASE WHEN request = $2 THEN answer END) FROM answers WHERE player = $1",
            player, request)!;
        if (known.Answer != null) return new Reply(known.Answer);
        var reply = answer();
        long serial = known.LastSerial + 1;
        db.Run("INSERT OR REPLACE INTO answers VALUES ($1, $2, $3, $4, $5)", player, serial % AnswersEach, serial, request, reply.Text);
        return reply;
    }
}
