using System.Globalization;

namespace Mirelglow.Backend;

/// <summary>Each player's best score of every level won. Friends see them, and a game mends a save that lacks some.</summary>
sealed class Scores
{
    const int MostLevels = 5000;

    public sealed record Best(string Campaign, int Level, int Score);

    readonly Database db;

    public Scores(Ground ground)
    {
        db = ground.Db;
        db.Define("""
            CREATE TABLE IF NOT EXISTS scores (
                player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE, campaign TEXT NOT NULL, level INTEGER NOT NULL, score INTEGER NOT NULL,
                PRIMARY KEY (player, campaign, level)) WITHOUT ROWID
            """);
        ground.Routes.Change("game/lvlDone", Note);
    }

    public long LevelsWon(long player) => db.Number("SELECT count(*) FROM scores WHERE player = $1", player) ?? 0;

    public long? Find(long player, string campaign, int level) =>
        db.Number("SELECT score FROM scores WHERE player = $1 AND campaign = $2 AND level = $3", player, campaign, level);

    /// <summary>By campaign: the last level won, and every score.</summary>
    public JsonObject ToJson(long player) =>
        ToJson(db.All(row => new Best(row.GetString(0), row.GetInt32(1), row.GetInt32(2)), "SELECT campaign, level, score FROM scores WHERE player = $1", player));

    public static JsonObject ToJson(IEnumerable<Best> all)
    {
        var campaigns = new JsonObject();
        foreach (var campaign in all.GroupBy(best => best.Campaign))
        {
            var scores = new JsonObject();
            foreach (var best in campaign) scores[best.Level.ToString(CultureInfo.InvariantCulture)] = best.Score;
            campaigns[campaign.Key] = new JsonObject { ["lastLevel"] = campaign.Max(best => best.Level), ["levelScores"] = scores };
        }
        return new JsonObject { ["levels"] = campaigns };
    }

    void Note(Call call)
    {
        string campaign = call.Body.Text("campaign", longest: 40);
        int level = call.Body.Number("level", least: 0, most: MostLevels), score = call.Body.Number("scores", least: 0);
        if (!campaign.All(char.IsAsciiLetterOrDigit)) throw Refusal.InvalidArguments();
        // Levels outside the campaigns are reported too, but have no place on the map.
        if (campaign == "" || level == 0) return;
        if (Find(call.Player, campaign, level) == null && LevelsWon(call.Player) >= MostLevels) throw Refusal.InvalidArguments();
        db.Run("INSERT INTO scores VALUES ($1, $2, $3, $4) ON CONFLICT DO UPDATE SET score = $4 WHERE score < $4", call.Player, campaign, level, score);
    }
}
