using System.Text;

namespace Mirelglow.Backend;

/// <summary>
/// The latest reports of games, to be read with any SQLite tool. Anybody can send one, so they are bounded in size and number.
/// </summary>
sealed class Statistics
{
    const int MostReports = 2000, LongestReport = 16_000, LongestLabel = 64;
    const string StruckOut = "***";

    readonly Ground ground;
    readonly Accounts accounts;

    public Statistics(Ground ground, Accounts accounts)
    {
        (this.ground, this.accounts) = (ground, accounts);
        ground.Db.Define("""
            CREATE TABLE IF NOT EXISTS statistics (
                id INTEGER PRIMARY KEY,
                player INTEGER REFERENCES players ON DELETE CASCADE,
                received INTEGER NOT NULL,
                partner TEXT NOT NULL,
                version TEXT NOT NULL,
                report TEXT NOT NULL)
            """);
        ground.Routes.Page("log.php", Note);
    }

    ServerAnswer Note(Query query)
    {
        // The client's id may be the uid with which it logs in, and a report of a failure may quote an answer with its token.
        string uid = query.Text("clientid"), report = WithoutTokens(Cut(query.Text("s"), LongestReport));
        long? player = accounts.FindByLogin(uid) ?? accounts.FindByAlias(uid);
        if (uid.Length > StruckOut.Length) report = report.Replace(uid, StruckOut, StringComparison.Ordinal);
        long? id = ground.Db.Number("INSERT INTO statistics VALUES (NULL, $1, $2, $3, $4, $5) RETURNING id",
            player, ground.Now, Cut(query.Text("partner"), LongestLabel), Cut(query.Text("version"), LongestLabel), report);
        ground.Db.Run("DELETE FROM statistics WHERE id <= $1", id - MostReports);
        return ServerAnswer.Page("");
    }

    static string Cut(string text, int longest) => text.Length > longest ? text[..longest] : text;

    static string WithoutTokens(string report)
    {
        string[] pieces = report.Split(Accounts.TokenMark);
        var text = new StringBuilder(pieces[0]);
        foreach (string piece in pieces.Skip(1))
        {
            int digits = piece.TakeWhile(char.IsAsciiHexDigit).Count();
            text.Append(Accounts.TokenMark).Append(digits >= Accounts.TokenDigits ? StruckOut + piece[digits..] : piece);
        }
        return text.ToString();
    }
}
