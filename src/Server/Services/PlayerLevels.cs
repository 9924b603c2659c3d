using System.Net;
using System.Text.Json;

namespace Mirelglow.Backend;

/// <summary>
/// Levels that players publish for each other. Anybody may fetch one, a logged-in player may publish, vote and rate, and only
/// an administrator of the catalogue may mark or ban. Answers that are no level are one word, which the game puts
/// into the player's language.
/// </summary>
sealed class PlayerLevels
{
    const string FirstLevels = "first-levels.json";
    const int MostLevels = 5000, MostLevelsEach = 50, LongestId = 64, LongestSide = 48, MostStars = 5;

    enum Pool { Unchecked, Checked, Banned }

    readonly Database db;
    readonly Accounts accounts;
    readonly List<string> administrators;
    bool hasFirstLevels;

    public PlayerLevels(Ground ground, Accounts accounts)
    {
        (db, this.accounts) = (ground.Db, accounts);
        db.Define("""
            CREATE TABLE IF NOT EXISTS player_levels (
                id TEXT PRIMARY KEY,
                author INTEGER REFERENCES players ON DELETE CASCADE,
                pool INTEGER NOT NULL,
                email TEXT,
                level TEXT NOT NULL);
            CREATE INDEX IF NOT EXISTS player_levels_by_pool ON player_levels (pool, author, id);
            CREATE TABLE IF NOT EXISTS level_reviews (
                player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
                level TEXT NOT NULL REFERENCES player_levels ON DELETE CASCADE,
                fetched INTEGER NOT NULL DEFAULT 0,
                is_good INTEGER,
                rating INTEGER,
                PRIMARY KEY (player, level)) WITHOUT ROWID
            """);
        administrators = ground.Catalogue.Section("playerLevels").Children("administrator")
            .ConvertAll(ReadAdministrator);
        ground.Routes.Page("editor/", Answer);
    }

    static string ReadAdministrator(Entry entry)
    {
        string alias = entry.Text("player");
        if (!Accounts.IsAlias(alias)) entry.Fault($"player is '{alias}', not the id that a developer's menu shows");
        return alias;
    }

    ServerAnswer Answer(Query query)
    {
        AddFirstLevels();
        string action = query.Text("action"), id = query.Text("uid");
        // The account in the address proves nothing: anybody may know it.
        long? known = accounts.FindByToken(query.Token);
        if (action is "getRandomChecked" or "getRandomUnchecked")
            return Fetch(action == "getRandomChecked" ? Pool.Checked : Pool.Unchecked, known);
        if (known is not { } player) return Word("NotLoggedIn", HttpStatusCode.Unauthorized);
        if (action == "publish") return Publish(player, query.Text("level"));
        if (db.Number("SELECT pool FROM player_levels WHERE id = $1", id) == null) return Word("NoLevel", HttpStatusCode.NotFound);
        return action switch
        {
            "markAsChecked" => Mark(player, id, Pool.Checked),
            "markAsBanned" => Mark(player, id, Pool.Banned),
            "rateAsChecked" => Review(player, id, isGood: true, null),
            "rateAsBanned" => Review(player, id, isGood: false, null),
            "rate" when query.Number("rating") is >= 1 and <= MostStars and var rating => Review(player, id, null, rating),
            _ => Word("InvalidArguments", HttpStatusCode.BadRequest),
        };
    }

    // Not at the start: most runs never ask for them.
    void AddFirstLevels()
    {
        if (hasFirstLevels) return;
        using var file = typeof(PlayerLevels).Assembly.GetManifestResourceStream(FirstLevels)!;
        foreach (var (pool, levels) in JsonNode.Parse(file)!.AsObject())
            foreach (var level in levels!.AsArray())
                db.Run("INSERT OR IGNORE INTO player_levels VALUES ($1, NULL, $2, NULL, $3)",
                    (string?)level!["id"], (int)Enum.Parse<Pool>(pool, ignoreCase: true), level.ToJsonString());
        hasFirstLevels = true;
    }

    /// <summary>
    /// By chance among those that the player has met least often, the levels of others before ours. None that the player found bad.
    /// </summary>
    ServerAnswer Fetch(Pool pool, long? player)
    {
        string? id = db.Text("""
            SELECT id FROM player_levels LEFT JOIN level_reviews ON level_reviews.level = id AND player = $2
            WHERE pool = $1 AND is_good IS NOT 0 ORDER BY coalesce(fetched, 0), author IS NULL, random() LIMIT 1
            """, (int)pool, player);
        if (id == null) return Word("NoLevel", HttpStatusCode.NotFound);
        if (player != null)
            db.Run("INSERT INTO level_reviews (player, level, fetched) VALUES ($1, $2, 1) ON CONFLICT DO UPDATE SET fetched = fetched + 1",
                player, id);
        return ServerAnswer.Page(db.Text("SELECT level FROM player_levels WHERE id = $1", id)!, "application/json");
    }

    ServerAnswer Publish(long player, string text)
    {
        if (ReadLevel(text) is not var (id, email, level, problem)) return Word("NoLevel", HttpStatusCode.BadRequest);
        if (problem != LevelProblem.None) return Word("NotAllowed", HttpStatusCode.Forbidden);
        if (db.Number("SELECT 1 FROM player_levels WHERE id = $1 AND (author IS NOT $2 OR pool = $3)",
            id, player, (int)Pool.Banned) != null)
            return Word("NotAllowed", HttpStatusCode.Forbidden);
        if (db.Number("SELECT count(*) >= $3 OR count(*) FILTER (WHERE author = $2) >= $4 FROM player_levels WHERE id != $1",
            id, player, MostLevels, MostLevelsEach) == 1)
            return Word("TooMany", HttpStatusCode.Forbidden);

        // A changed level is a new one: its mark and its reviews go with the old.
        db.Run("DELETE FROM player_levels WHERE id = $1", id);
        db.Run("INSERT INTO player_levels VALUES ($1, $2, $3, $4, $5)", id, player, (int)Pool.Unchecked, email, level);
        return Word("Published");
    }

    static (string Id, string? Email, string Level, LevelProblem Problem)? ReadLevel(string text)
    {
        try
        {
            if (!(JsonNode.Parse(text) is JsonObject level && (string?)level["id"] is { Length: > 0 and <= LongestId } id
                && level["rows"] is JsonArray { Count: > 0 and <= LongestSide } rows
                && (int?)level["numberOfRows"] is > 0 and var height && height <= rows.Count
                && (int?)level["numberOfColumns"] is > 0 and <= LongestSide))
                return null;
            // The address is for whoever keeps the server, not for other players.
            string? email = level["authorEmail"]?.ToString();
            level.Remove("authorEmail");
            // Half a character in any text shows only now.
            return (id, email, level.ToJsonString(), new LevelRules(level).Find());
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or FormatException or ArgumentException)
        {
            return null;
        }
    }

    ServerAnswer Mark(long player, string id, Pool pool)
    {
        if (!administrators.Exists(alias => accounts.FindByAlias(alias) == player)) return Word("NotAllowed", HttpStatusCode.Forbidden);
        db.Run("UPDATE player_levels SET pool = $2 WHERE id = $1", id, (int)pool);
        return Word("Marked");
    }

    // One vote and one rating for each player: the last.
    ServerAnswer Review(long player, string id, bool? isGood, int? rating)
    {
        db.Run("""
            INSERT INTO level_reviews (player, level, is_good, rating) VALUES ($1, $2, $3, $4)
            ON CONFLICT DO UPDATE SET is_good = coalesce($3, is_good), rating = coalesce($4, rating)
            """, player, id, isGood, rating);
        return Word("Noted");
    }

    static ServerAnswer Word(string word, HttpStatusCode status = HttpStatusCode.OK) => ServerAnswer.Page(word) with { Status = status };
}
