using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Mirelglow.Backend.Tests;

/// <summary>A request as it travels. It can be sent again, or tampered with.</summary>
sealed record Letter(string Path, byte[] Body, string RandomData, string Signature, string? Token);

/// <summary>An answer, deciphered.</summary>
sealed record Answer(HttpStatusCode Status, string Text)
{
    public JsonNode this[string name] => JsonNode.Parse(Text)![name]!;
    public JsonNode[] Items => [.. JsonNode.Parse(Text)!.AsArray()!];

    /// <summary>Recognised as games do it; none when it is no refusal.</summary>
    public string? Error => Text.StartsWith("{\"_t\":\"Error\"", StringComparison.Ordinal) ? (string?)this["error"] : null;
}

/// <summary>Speaks to a server as the game on one device does.</summary>
sealed class Client(HttpClient http, ProtocolKeys keys, string uid)
{
    string? lastSaveHash;

    public string Uid => uid;
    public string? Token { get; set; }

    public async Task<Answer> LogIn(string method = "googleadid")
    {
        var answer =
            await Post("account/" + method, $$"""{"_t":"AuthRequest","uid":"{{uid}}","email":"","password":"","game":"mirelglow"}""");
        if (answer.Error == null) Token = (string?)answer["loginToken"];
        return answer;
    }

    public Task<Answer> Post(string path, string body = "{}") => Send(Write(path, body));

    public Task<Answer> Win(int level, int score) =>
        Post("game/lvlDone",
            $$$"""{"_t":"LevelDoneRequest","campaign":"FirstCampaign","level":{{{level}}},"scores":{{{score}}},"time":-1,"boosters":{}}""");

    /// <summary>On top of the save that this device last heard of.</summary>
    public async Task<Answer> Save(string progress, int levelsWon = 0)
    {
        var answer = await Post("save", SaveRequest(progress, lastSaveHash, levelsWon));
        if (answer is { Status: HttpStatusCode.OK }) lastSaveHash = (string?)answer["saveHash"];
        return answer;
    }

    public async Task AskForLastSave() =>
        lastSaveHash = await Post("save/info") is { Text: not "" } info ? (string?)info["saveHash"] : null;

    public static string SaveRequest(string progress, string? lastHash = null, int levelsWon = 0, string? hash = null) => $$"""
        {"_t":"SaveProgressRequest","data":"{{Convert.ToBase64String(Encoding.UTF8.GetBytes(progress))}}","desc":"2031-05-01 12:00;Laptop;{{levelsWon}};",
        "currentSaveHash":"{{hash ?? Hash(progress)}}","lastSaveHash":"{{lastHash}}","format":1}
        """;

    public static string Hash(string progress) => Convert.ToBase64String(SHA1.HashData(Encoding.UTF8.GetBytes(progress)));

    public Letter Write(string path, string body = "{}")
    {
        string randomData = RandomNumberGenerator.GetHexString(24, lowercase: true);
        return new Letter(path, keys.Encrypt(body), randomData, keys.SignRequest(body, randomData), Token);
    }

    public async Task<Answer> Send(Letter letter)
    {
        using var response = await http.SendAsync(Message(letter));
        string text = keys.Decrypt(await response.Content.ReadAsByteArrayAsync());
        if (response.IsSuccessStatusCode && response.Headers.GetValues("SIG").Single() != keys.SignAnswer(text, letter.RandomData))
            throw new InvalidDataException($"The answer to {letter.Path} is wrongly signed.");
        return new Answer(response.StatusCode, text);
    }

    public static HttpRequestMessage Message(Letter letter)
    {
        var message = new HttpRequestMessage(HttpMethod.Post, letter.Path) { Content = new ByteArrayContent(letter.Body) };
        message.Headers.TryAddWithoutValidation("r", letter.RandomData);
        message.Headers.TryAddWithoutValidation("sig", letter.Signature);
        if (letter.Token != null) message.Headers.TryAddWithoutValidation("loginToken", letter.Token);
        return message;
    }
}

static class HostClients
{
    public static Client Device(this HostProcess host, string uid) => new(host.Http, host.Keys, uid);
}
