using System.Globalization;
using System.Text;

namespace Mirelglow.Backend;

/// <summary>Each player's best score of every level won. Friends see them, and a game mends a save that lacks some.</summary>
sealed class Scores
{
    const int MostLevels = 5000, LongestCampaign = 40;

    public sealed record Best(string Campaign, int Level, int Score);

    readonly Database db;

    public Scores(Ground ground, CloudSaves saves)
    {
        db = ground.Db;
        db.Define("""
            CREATE TABLE IF NOT EXISTS scores (
                player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
                campaign TEXT NOT NULL,
                level INTEGER NOT NULL,
                score INTEGER NOT NULL,
                PRIMARY KEY (player, campaign, level)) WITHOUT ROWID
            """);
        ground.Routes.Change("game/lvlDone", Note);
        saves.Stored += NoteSave;
    }

    public long LevelsWon(long player) => db.Number("SELECT count(*) FROM scores WHERE player = $1", player) ?? 0;

    public long? Find(long player, string campaign, int level) =>
        db.Number("SELECT score FROM scores WHERE player = $1 AND campaign = $2 AND level = $3", player, campaign, level);

    /// <summary>By campaign: the last level won, and every score.</summary>
    public JsonObject ToJson(long player) =>
        ToJson(db.All(row => new Best(row.GetString(0), row.GetInt32(1), row.GetInt32(2)),
            "SELECT campaign, level, score FROM scores WHERE player = $1", player));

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

    void Note(Call call) => Keep(call.Player, call.Body.Text("campaign"), call.Body.Number("level"), call.Body.Number("scores"));

    // Of levels won without a connection, or before the player came to this server, only the save tells.
    void NoteSave(long player, int levelsWon, byte[] progress)
    {
        if (levelsWon <= LevelsWon(player)) return;
        try
        {
            foreach (var (campaign, played) in Fields.Parse(Encoding.UTF8.GetString(progress)).Table("ProgressByCampaign"))
                foreach (var (index, result) in played.Table("levelProgress"))
                    if (result.Text("state") == "Completed" && int.TryParse(index, CultureInfo.InvariantCulture, out int level))
                        Keep(player, campaign, level, result.Number("MaxScores"));
        }
        catch (Refusal)
        {
            // A save in another form is the player's all the same.
        }
    }

    void Keep(long player, string campaign, int level, int score)
    {
        if (campaign.Length > LongestCampaign || !campaign.All(char.IsAsciiLetterOrDigit) || level is < 0 or > MostLevels || score < 0)
            throw Refusal.InvalidArguments();
        // Levels outside the campaigns are reported too, but have no place on the map.
        if (campaign == "" || level == 0) return;
        if (Find(player, campaign, level) == null && LevelsWon(player) >= MostLevels) throw Refusal.InvalidArguments();
        db.Run("INSERT INTO scores VALUES ($1, $2, $3, $4) ON CONFLICT DO UPDATE SET score = $4 WHERE score < $4",
            player, campaign, level, score);
    }
}
