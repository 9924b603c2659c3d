using System.Net;
using System.Security.Cryptography;
using System.Text;

namespace Mirelglow.Backend;

/// <summary>One start of a game on one device.</summary>
sealed record Login(long Id, long Player);

/// <summary>
/// Who is who. A device's uid is all that it takes to log in, so it is as secret as a token: both are stored only as digests,
/// and other players see a public id in its place. Every table of a player's things refers to players, and goes with the account.
/// </summary>
sealed class Accounts
{
    /// <summary>Tokens begin so, and can thus be found and struck out of a text.</summary>
    public const string TokenMark = "login-";
    public const int TokenDigits = 48;

    const int MostPlayers = 20_000, MostLoginsEach = 20, MostDeletionsKnown = 1000, ShortestAlias = 16;

    readonly Ground ground;
    readonly Database db;

    /// <summary>Services add what they have for the player to the answer of a login.</summary>
    public event Action<Login, JsonObject>? LoggingIn;

    public Accounts(Ground ground)
    {
        (this.ground, db) = (ground, ground.Db);
        db.Define("""
            CREATE TABLE IF NOT EXISTS players (
                id INTEGER PRIMARY KEY AUTOINCREMENT,
                uid_digest BLOB NOT NULL,
                method TEXT NOT NULL,
                public_id TEXT NOT NULL UNIQUE,
                seen INTEGER NOT NULL,
                data TEXT,
                blocks_notifications INTEGER,
                attribution TEXT,
                UNIQUE (uid_digest, method));
            CREATE TABLE IF NOT EXISTS logins (
                id INTEGER PRIMARY KEY AUTOINCREMENT,
                token_digest BLOB NOT NULL UNIQUE,
                player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
                made INTEGER NOT NULL,
                used INTEGER);
            CREATE INDEX IF NOT EXISTS logins_of_player ON logins (player);
            CREATE TABLE IF NOT EXISTS deletions (
                id INTEGER PRIMARY KEY,
                token_digest BLOB NOT NULL)
            """);
        ground.Routes.Open("account/googleadid", call => LogIn("googleadid", call.Body));
        ground.Routes.Open("account/deviceauth", call => LogIn("deviceauth", call.Body));
        ground.Routes.Open("account/devlogin", call => ground.Options.IsForDevelopment
            ? LogIn("devlogin", call.Body)
            : throw Refusal.NotLoggedIn());
        ground.Routes.Open("account/deleteAccount", Delete);
        ground.Routes.Change("account/updateData", UpdateData);
        ground.Routes.Change("account/campaignAttribution", NoteAttribution);
    }

    /// <exception cref="Refusal">We never gave out that token, or it is void.</exception>
    public Login Identify(string token)
    {
        var login = db.First(row => new Login(row.GetInt64(0), row.GetInt64(1)),
            "SELECT id, player FROM logins WHERE token_digest = $1", Digest(token))
            ?? throw Refusal.NotLoggedIn();
        // To the minute is exact enough, and spares most requests a write.
        long now = ground.Now;
        if (db.Run("UPDATE logins SET used = $2 WHERE id = $1 AND (used IS NULL OR abs($2 - used) > $3)", login.Id, now, Ground.Minute) > 0)
            db.Run("UPDATE players SET seen = $2 WHERE id = $1", login.Player, now);
        return login;
    }

    public long? FindByToken(string token) => db.Number("SELECT player FROM logins WHERE token_digest = $1", Digest(token));

    public long? FindByLogin(string uid) => db.Number("SELECT id FROM players WHERE uid_digest = $1 ORDER BY seen DESC", Digest(uid));

    public static bool IsAlias(string text) => text.Length >= ShortestAlias && text.All(char.IsAsciiHexDigit);

    /// <summary>By the beginning of that digest in hexadecimal digits, which is what a game puts into addresses.</summary>
    public long? FindByAlias(string alias) => !IsAlias(alias) ? null
        : db.Number("SELECT id FROM players WHERE uid_digest >= unhex($1) AND uid_digest < unhex($1 || 'FFFFFFFF') ORDER BY seen DESC",
            alias);

    public bool LogsInAs(long player, string uid) =>
        db.Number("SELECT id FROM players WHERE id = $1 AND uid_digest = $2", player, Digest(uid)) != null;

    // No answer to a login is remembered, for it holds the token. A repeated one only makes another.
    Reply LogIn(string method, Fields request)
    {
        string uid = request.Text("uid");
        if (uid == "") throw Refusal.InvalidArguments();
        // No account has a password. Told so, a game forgets the one that it holds.
        if (request.Text("email") != "" || request.Text("password") != "")
            throw new Refusal("LoginCredentialsWrong", HttpStatusCode.Unauthorized);

        long? known = db.Number("SELECT id FROM players WHERE uid_digest = $1 AND method = $2", Digest(uid), method);
        long player = known ?? Register(uid, method);
        string token = TokenMark + RandomNumberGenerator.GetHexString(TokenDigits, lowercase: true);
        long id = db.Number("INSERT INTO logins (token_digest, player, made) VALUES ($1, $2, $3) RETURNING id",
            Digest(token), player, ground.Now)!.Value;
        var answer = new JsonObject
        {
            ["_t"] = "LoginToken", ["loginToken"] = token, ["data"] = db.Text("SELECT data FROM players WHERE id = $1", player) ?? "",
            ["newAccount"] = known == null, ["nextDayServerTime"] = (ground.Date / Ground.Day + 1) * Ground.Day,
        };
        LoggingIn?.Invoke(new Login(id, player), answer);
        db.Run("""
            DELETE FROM logins WHERE id IN
                (SELECT id FROM logins WHERE player = $1 AND id != $2 ORDER BY coalesce(used, made) DESC, id DESC LIMIT -1 OFFSET $3)
            """, player, id, MostLoginsEach - 1);
        return answer;
    }

    long Register(string uid, string method)
    {
        if (db.Number("SELECT count(*) FROM players") >= MostPlayers) throw Refusal.Overloaded();
        return db.Number("INSERT INTO players (uid_digest, method, public_id, seen) VALUES ($1, $2, $3, $4) RETURNING id",
            Digest(uid), method, RandomNumberGenerator.GetHexString(16, lowercase: true), ground.Now)!.Value;
    }

    // A game whose answer was lost asks again with a token that is void by then, and must hear that it is done.
    Reply Delete(Call call)
    {
        if (db.Number("SELECT id FROM deletions WHERE token_digest = $1", Digest(call.Token)) != null) return Reply.Nothing;
        db.Run("DELETE FROM players WHERE id = $1", Identify(call.Token).Player);
        long? id = db.Number("INSERT INTO deletions (token_digest) VALUES ($1) RETURNING id", Digest(call.Token));
        db.Run("DELETE FROM deletions WHERE id <= $1", id - MostDeletionsKnown);
        return Reply.Nothing;
    }

    void UpdateData(Call call) => db.Run("UPDATE players SET data = $2, blocks_notifications = $3 WHERE id = $1",
        call.Player, call.Body.Text("data", longest: 2048), call.Body.Flag("blockNotifications"));

    void NoteAttribution(Call call) =>
        db.Run("UPDATE players SET attribution = $2 WHERE id = $1", call.Player, call.Body.Text("campaignAttribution", longest: 2048));

    static byte[] Digest(string secret) => SHA256.HashData(Encoding.UTF8.GetBytes(secret));
}
