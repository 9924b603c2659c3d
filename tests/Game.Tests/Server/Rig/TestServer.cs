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

/// <summary>A game server on this machine that speaks as the real one does: over HTTP, enciphered and signed.</summary>
sealed class TestServer : IDisposable
{
    static readonly byte[] key = RandomNumberGenerator.GetBytes(16), start = RandomNumberGenerator.GetBytes(16);

    readonly LocalServer server;
    readonly Dictionary<string, Func<TestRequest, string>> answers = [];
    readonly List<TestRequest> requests = [];

    int failures;

    /// <summary>So many next requests fail without an answer.</summary>
    public int Failures
    {
        get { lock (requests) return failures; }
        set { lock (requests) failures = value; }
    }

    /// <summary>Another request's random text: its answers are then not for the request at hand. Empty: it signs nothing.</summary>
    public volatile string? SignsFor;

    public TestServer() => server = new LocalServer(Serve);

    /// <summary>In order of arrival, failed ones too.</summary>
    public TestRequest[] Requests
    {
        get { lock (requests) return [.. requests]; }
    }

    /// <summary>Without an answer of its own a path gives "{}".</summary>
    public void Answer(string path, string text) => Answer(path, _ => text);

    public void Answer(string path, Func<TestRequest, string> answer)
    {
        lock (requests) answers[path] = answer;
    }

    /// <summary>The running game knows this server, shares its secrets, and is logged in.</summary>
    public void Connect(string? login = "token")
    {
        Host.Current.Transfers.IsIsolated = false;
        The.config.lobbyServerAddress = server.Address;
        foreach (var (name, value) in Settings()) LocalSettings.Json[name] = value;
        Auth.currentAuth = login == null ? null : new AuthData(login);
    }

    /// <summary>What an operator puts into the game's settings file.</summary>
    public static JsonObject Settings() => new()
    {
        { "requestKey", Convert.ToBase64String(key) }, { "requestStart", Convert.ToBase64String(start) },
        { "requestSalt1", "one" }, { "requestSalt2", "two" }, { "answerSalt1", "three" }, { "answerSalt2", "four" },
    };

    byte[] Serve(HttpListenerContext context)
    {
        using var body = new MemoryStream();
        context.Request.InputStream.CopyTo(body);
        string text = Encoding.UTF8.GetString(Digest.Decrypt(body.ToArray(), key, start, PaddingMode.None)).TrimEnd('\0');
        string path = context.Request.Url!.AbsolutePath[1..], randomData = context.Request.Headers["r"] ?? "";
        bool isSigned = context.Request.Headers["sig"] == Sign("one", text, "two", randomData);
        TestRequest request;
        Func<TestRequest, string>? answer;
        lock (requests)
        {
            request = new TestRequest(path, context.Request.Headers["loginToken"], randomData, isSigned, text, IsRefused: failures > 0);
            requests.Add(request);
            answer = answers.GetValueOrDefault(path);
            if (request.IsRefused) failures--;
        }
        if (request.IsRefused)
        {
            context.Response.StatusCode = 500;
            return [];
        }
        string reply = answer == null ? "{}" : answer(request);
        if (SignsFor != "") context.Response.Headers["SIG"] = Sign("three", reply, "four", SignsFor ?? randomData);
        return reply == "" ? [] : Digest.Encrypt(Encoding.UTF8.GetBytes(reply), key, start, PaddingMode.Zeros);
    }

    static string Sign(params string[] parts) => Digest.Hex(MD5.HashData(Encoding.UTF8.GetBytes(string.Concat(parts))));

    /// <summary>The server needs real time, the game needs frames.</summary>
    public static void Until(Func<bool> condition)
    {
        for (int i = 0; i < 60_000 && !condition(); i++)
        {
            Host.Current.Run();
            Thread.Sleep(1);
        }
        Assert.That(condition());
    }

    public void Dispose() => server.Dispose();
}
