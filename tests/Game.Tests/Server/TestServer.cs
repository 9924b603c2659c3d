using System.Net;
using System.Security.Cryptography;
using System.Text;

namespace Mirelglow.Tests;

/// <summary>What the game sent, deciphered.</summary>
/// <param name="IsSigned">With the shared texts, for this body.</param>
sealed record TestRequest(string Path, string? Login, string RandomData, bool IsSigned, string Body)
{
    public JsonValue Json => JsonValue.Parse(Body)!;
}

/// <summary>A game server on this machine that speaks as the real one does: over HTTP, enciphered and signed.</summary>
sealed class TestServer : IDisposable
{
    static readonly byte[] key = RandomNumberGenerator.GetBytes(16), start = RandomNumberGenerator.GetBytes(16);

    readonly HttpListener listener;
    readonly Dictionary<string, Func<TestRequest, string>> answers = [];
    readonly List<TestRequest> requests = [];

    public string Address { get; }

    /// <summary>So many next requests fail without an answer.</summary>
    public volatile int Failures;
    /// <summary>Another request's random text: its answers are then not for the request at hand. Empty: it signs nothing.</summary>
    public volatile string? SignsFor;

    public TestServer()
    {
        listener = LocalListener.Open(out string address);
        Address = address;
        listener.BeginGetContext(Serve, null);
    }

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

    void Serve(IAsyncResult result)
    {
        if (!listener.IsListening) return;
        var context = listener.EndGetContext(result);
        listener.BeginGetContext(Serve, null);
        using var body = new MemoryStream();
        context.Request.InputStream.CopyTo(body);
        string text = Encoding.UTF8.GetString(Digest.Decrypt(body.ToArray(), key, start, PaddingMode.None)).TrimEnd('\0');
        string randomData = context.Request.Headers["r"] ?? "";
        var request = new TestRequest(context.Request.Url!.AbsolutePath[1..], context.Request.Headers["loginToken"], randomData,
            context.Request.Headers["sig"] == Sign("one", text, "two", randomData), text);
        Func<TestRequest, string>? answer;
        lock (requests)
        {
            requests.Add(request);
            answer = answers.GetValueOrDefault(request.Path);
        }
        if (Failures > 0)
        {
            Failures--;
            context.Response.StatusCode = 500;
            context.Response.Close();
            return;
        }
        string reply = answer == null ? "{}" : answer(request);
        if (SignsFor != "") context.Response.Headers["SIG"] = Sign("three", reply, "four", SignsFor ?? randomData);
        byte[] bytes = reply == "" ? [] : Digest.Encrypt(Encoding.UTF8.GetBytes(reply), key, start, PaddingMode.Zeros);
        context.Response.Close(bytes, willBlock: true);
    }

    static string Sign(params string[] parts) => Digest.Hex(Digest.Md5(string.Concat(parts)));

    /// <summary>The server needs real time, the game needs frames.</summary>
    public static void Until(Func<bool> condition)
    {
        for (int i = 0; i < 5000 && !condition(); i++)
        {
            Host.Current.Run();
            Thread.Sleep(1);
        }
        Assert.That(condition());
    }

    public void Dispose() => listener.Close();
}
