using System.Security.Cryptography;

namespace Mirelglow.Backend;

/// <summary>What waits for a player. A ping takes everything along, a login the bonuses.</summary>
sealed class Inbox
{
    public const string PingPath = "ping";

    const string GiftShelf = "gifts", BonusShelf = "bonuses";
    const int MostOnShelf = 100;

    readonly Ground ground;
    readonly Database db;
    readonly int statisticsLevel;
    readonly string analytics;

    /// <summary>This player is about to get the post: the moment for services to add what has become due.</summary>
    public event Action<long>? Collecting;

    public Inbox(Ground ground, Accounts accounts)
    {
        (this.ground, db) = (ground, ground.Db);
        db.Define("""
            CREATE TABLE IF NOT EXISTS inbox (
                id INTEGER PRIMARY KEY AUTOINCREMENT,
                player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
                shelf TEXT NOT NULL,
                json TEXT NOT NULL);
            CREATE INDEX IF NOT EXISTS inbox_of_player ON inbox (player, shelf);
            CREATE TABLE IF NOT EXISTS login_bonuses (
                login INTEGER PRIMARY KEY REFERENCES logins ON DELETE CASCADE,
                last_bonus INTEGER NOT NULL)
            """);
        var reporting = ground.Catalogue.Section("reporting");
        statisticsLevel = reporting.Number("statisticsLevel", least: 0, absent: 0);
        analytics = reporting.Text("analytics", absent: "");
        ground.Routes.Change(PingPath, Ping);
        accounts.LoggingIn += OfferBonuses;
    }

    public void PostBonus(long player, JsonObject bonus)
    {
        // A login may offer it more than once: games know it again by this.
        bonus["id"] = NewId();
        Post(player, BonusShelf, bonus);
    }

    /// <param name="sender">None for the server itself; only then do games trust what the data holds.</param>
    /// <returns>The id by which the receiver answers it.</returns>
    public string PostGift(long player, GiftKind kind, Profile? sender, string data = "")
    {
        string id = NewId();
        Post(player, GiftShelf, new JsonObject
        {
            ["_t"] = "GiftResponse", ["sender"] = sender?.Name ?? "", ["data"] = data, ["uid"] = sender?.PublicId ?? "",
            ["type"] = kind.ToString(), ["id"] = id, ["date"] = ground.Now,
        });
        return id;
    }

    static string NewId() => RandomNumberGenerator.GetHexString(16, lowercase: true);

    void Post(long player, string shelf, JsonObject json)
    {
        db.Run("INSERT INTO inbox (player, shelf, json) VALUES ($1, $2, $3)", player, shelf, json.ToJsonString());
        db.Run("DELETE FROM inbox WHERE id IN (SELECT id FROM inbox WHERE player = $1 AND shelf = $2 ORDER BY id DESC LIMIT -1 OFFSET $3)",
            player, shelf, MostOnShelf);
    }

    Reply Ping(Call call)
    {
        Refresh(call.Player);
        var answer = new JsonObject { ["_t"] = "P", ["gifts"] = Read(call.Player, GiftShelf), ["bonuses"] = Read(call.Player, BonusShelf) };
        answer["catalogue"] = ground.Catalogue.Version;
        if (statisticsLevel != 0) answer["sl"] = statisticsLevel;
        if (analytics != "") answer["analytics"] = analytics;
        db.Run("DELETE FROM inbox WHERE player = $1", call.Player);
        return answer;
    }

    // The answer to a login may be lost, and is not repeated. So its bonuses stay until its token is used, which proves that it arrived.
    void OfferBonuses(Login login, JsonObject answer)
    {
        Refresh(login.Player);
        answer["bonuses"] = Read(login.Player, BonusShelf);
        db.Run("INSERT INTO login_bonuses SELECT $1, id FROM inbox WHERE player = $2 AND shelf = $3 ORDER BY id DESC LIMIT 1",
            login.Id, login.Player, BonusShelf);
    }

    void Refresh(long player)
    {
        db.Run("""
            DELETE FROM inbox WHERE player = $1 AND shelf = $2 AND id <=
                (SELECT max(last_bonus) FROM logins JOIN login_bonuses ON login = logins.id WHERE logins.player = $1 AND used IS NOT NULL)
            """, player, BonusShelf);
        Collecting?.Invoke(player);
    }

    JsonArray Read(long player, string shelf) =>
        db.All(row => JsonNode.Parse(row.GetString(0)), "SELECT json FROM inbox WHERE player = $1 AND shelf = $2 ORDER BY id",
            player, shelf).ToJsonArray();
}
