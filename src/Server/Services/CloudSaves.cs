using System.Globalization;
using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Mirelglow.Backend;

/// <summary>
/// The players' saves. The newest counts; which of two is better, games decide. The last save of each earlier login stays as a copy,
/// so what one device wrote is still there after another has replaced it.
/// </summary>
sealed class CloudSaves
{
    /// <summary>Besides these, the one with the most levels won is always kept.</summary>
    const int NewestKept = 4;

    sealed record Summary(long Id, long Login, string Hash, string Description, long Made, int Format, int Levels)
    {
        public JsonObject ToJson() => new()
        {
            ["_t"] = "SaveLogInfo", ["description"] = Description, ["saveHash"] = Hash, ["createdAt"] = Made, ["format"] = Format,
        };
    }

    readonly Ground ground;
    readonly Database db;

    /// <summary>The player, the levels won in the new save, and its JSON.</summary>
    public event Action<long, int, byte[]>? Stored;

    public CloudSaves(Ground ground)
    {
        (this.ground, db) = (ground, ground.Db);
        db.Define("""
            CREATE TABLE IF NOT EXISTS saves (
                id INTEGER PRIMARY KEY,
                player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
                login INTEGER NOT NULL,
                hash TEXT NOT NULL,
                description TEXT NOT NULL,
                made INTEGER NOT NULL,
                format INTEGER NOT NULL,
                levels INTEGER NOT NULL,
                progress BLOB NOT NULL);
            CREATE INDEX IF NOT EXISTS saves_of_player ON saves (player)
            """);
        ground.Routes.Change("save", Store);
        ground.Routes.Read("save/info", call => Newest(call.Player)?.ToJson());
        ground.Routes.Read("save/load", Load);
    }

    /// <summary>In the player's newest save.</summary>
    public int LevelsWon(long player) => Newest(player)?.Levels ?? 0;

    Reply Store(Call call)
    {
        string hash = call.Body.Text("currentSaveHash"), description = call.Body.Text("desc", longest: 1024);
        byte[] progress = call.Body.Bytes("data");
        if (Hash(progress) != hash || !IsJsonObject(progress)) throw new Refusal("SaveDamaged", HttpStatusCode.BadRequest);

        var last = Newest(call.Player);
        if (last?.Hash == hash) return last.ToJson();
        if (last != null && last.Hash != call.Body.Text("lastSaveHash")) throw new Refusal("NewerSaveExists");

        int levels = LevelsWon(description);
        if (last?.Login == call.Login.Id && last.Levels <= levels) db.Run("DELETE FROM saves WHERE id = $1", last.Id);
        db.Run("INSERT INTO saves VALUES (NULL, $1, $2, $3, $4, $5, $6, $7, $8)",
            call.Player, call.Login.Id, hash, description, ground.Now, call.Body.Number("format"), levels, progress);
        db.Run("""
            DELETE FROM saves WHERE id IN (SELECT id FROM saves WHERE player = $1 ORDER BY id DESC LIMIT -1 OFFSET $2)
                AND id != (SELECT id FROM saves WHERE player = $1 ORDER BY levels DESC, id DESC LIMIT 1)
            """, call.Player, NewestKept);
        Stored?.Invoke(call.Player, levels, progress);
        return Newest(call.Player)!.ToJson();
    }

    Reply Load(Call call)
    {
        while (Newest(call.Player) is { } save)
        {
            byte[] progress = db.First(row => row.GetFieldValue<byte[]>(0), "SELECT progress FROM saves WHERE id = $1", save.Id)!;
            if (Hash(progress) == save.Hash) return new Reply(Encoding.UTF8.GetString(progress), IsAlwaysEnciphered: true);
            ground.Options.Log($"A save of player {call.Player} was damaged on the disk; the one before it counts.");
            db.Run("DELETE FROM saves WHERE id = $1", save.Id);
        }
        return Reply.Nothing;
    }

    Summary? Newest(long player) => db.First(
        row => new Summary(row.GetInt64(0), row.GetInt64(1), row.GetString(2), row.GetString(3),
            row.GetInt64(4), row.GetInt32(5), row.GetInt32(6)),
        "SELECT id, login, hash, description, made, format, levels FROM saves WHERE player = $1 ORDER BY id DESC LIMIT 1", player);

    static string Hash(byte[] progress) => Convert.ToBase64String(SHA1.HashData(progress));

    /// <summary>Games describe a save as "time;device;levels won;".</summary>
    static int LevelsWon(string description) =>
        description.Split(';') is [.., var count, ""] && int.TryParse(count, CultureInfo.InvariantCulture, out int levels) ? levels : 0;

    static bool IsJsonObject(byte[] progress)
    {
        var reader = new Utf8JsonReader(progress, new JsonReaderOptions { MaxDepth = 512 });
        try
        {
            return reader.Read() && reader.TokenType == JsonTokenType.StartObject && reader.TrySkip() && !reader.Read();
        }
        catch (JsonException)
        {
            return false;
        }
    }
}
