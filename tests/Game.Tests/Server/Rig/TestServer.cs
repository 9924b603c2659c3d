using System.Net;
using System.Security.Cryptography;
using System.Text;

namespace Mirelglow.Tests;

/// <summary>What the game sent, deciphered.</summary>
/// <param name="IsSigned">With the shared texts, for this body.</param>
/// <param name="IsRefused">It got no answer.</param>
sealed record TestRequest(string Path, string? Login, string RandomData, bool IsSigned, string Body, bool IsRefused)
{
    public JsonValue Json => JsonValue.Parse(Body)!;
}

/// <summary>A game server of few words that speaks as the real one does, enciphered and signed. Its answers come in the next frame.</summary>
sealed class TestServer
{
    const string Address = "http://localhost:1/";

    static readonly byte[] key = RandomNumberGenerator.GetBytes(16), start = RandomNumberGenerator.GetBytes(16);

    readonly Dictionary<string, Func<TestRequest, string>> answers = new() { ["wealth/info"] = static _ => "[]" };

    /// <summary>In order of arrival, failed ones too.</summary>
    public List<TestRequest> Requests { get; } = [];

    /// <summary>So many next requests fail without an answer.</summary>
    public int Failures { get; set; }

    /// <summary>Another request's random text: its answers are then not for the request at hand. Empty: it signs nothing.</summary>
    public string? SignsFor { get; set; }

    /// <summary>Without an answer of its own a path gives "{}", and the wallet is empty.</summary>
    public void Answer(string path, string text) => Answer(path, _ => text);

    public void Answer(string path, Func<TestRequest, string> answer) => answers[path] = answer;

    /// <summary>The running game knows this server, shares its secrets, and is logged in.</summary>
    public void Connect(string? login = "token")
    {
        Host.Current.Transfers.Serve(Address, new Handler(this));
        The.config.lobbyServerAddress = Address;
        foreach (var (name, value) in Settings()) LocalSettings.Json[name] = value;
        Auth.currentAuth = login == null ? null : new AuthData(login);
    }

    /// <summary>What an operator puts into the game's settings file.</summary>
    public static JsonObject Settings() => new()
    {
        { "requestKey", Convert.ToBase64String(key) }, { "requestStart", Convert.ToBase64String(start) },
        { "requestSalt1", "one" }, { "requestSalt2", "two" }, { "answerSalt1", "three" }, { "answerSalt2", "four" },
    };

    sealed class Handler(TestServer server) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel) =>
            System.Threading.Tasks.Task.FromResult(server.Serve(request));
    }

    HttpResponseMessage Serve(HttpRequestMessage message)
    {
        byte[] body = message.Content!.ReadAsByteArrayAsync().Result;
        string text = Encoding.UTF8.GetString(Digest.Decrypt(body, key, start, PaddingMode.None)).TrimEnd('\0');
        string path = message.RequestUri!.AbsolutePath[1..], randomData = Header("r") ?? "";
        bool isSigned = Header("sig") == Sign("one", text, "two", randomData);
        var request = new TestRequest(path, Header("loginToken"), randomData, isSigned, text, IsRefused: Failures > 0);
        Requests.Add(request);
        if (request.IsRefused)
        {
            Failures--;
            return new HttpResponseMessage(HttpStatusCode.InternalServerError);
        }
        string reply = answers.TryGetValue(path, out var answer) ? answer(request) : "{}";
        var response = new HttpResponseMessage
        {
            Content = new ByteArrayContent(reply == "" ? [] : Digest.Encrypt(Encoding.UTF8.GetBytes(reply), key, start, PaddingMode.Zeros)),
        };
        if (SignsFor != "") response.Headers.Add("SIG", Sign("three", reply, "four", SignsFor ?? randomData));
        return response;

        string? Header(string name) => message.Headers.TryGetValues(name, out var values) ? values.Single() : null;
    }

    static string Sign(params string[] parts) => Digest.Hex(MD5.HashData(Encoding.UTF8.GetBytes(string.Concat(parts))));
}
