namespace Mirelglow.Backend;

/// <summary>
/// The server inside a game's own process: an <see cref="HttpClient"/> reaches it through this handler, and no port is opened.
/// It starts and serves on other threads than its caller's. Nobody looks after it, so it begins anew where a file is damaged.
/// </summary>
public sealed class BuiltInServer : HttpMessageHandler
{
    /// <summary>Nothing can listen on port 0: a request that misses this handler goes nowhere.</summary>
    public const string Address = "http://localhost:0/";

    readonly string? folder;
    readonly ServerOptions options;
    readonly Task<ProtocolKeys> keys;
    readonly Lock starting = new();
    Task<GameServer?> server;
    string? lastFailure;

    /// <summary>Returns at once; requests wait until the server stands.</summary>
    /// <param name="folder">For its keys and its database. None: it keeps everything in memory.</param>
    public BuiltInServer(string? folder, ServerOptions? options = null)
    {
        this.folder = folder;
        this.options = options ?? new ServerOptions();
        keys = Task.Run(ReadKeys);
        server = Task.Run(async () => Start(await keys));
    }

    /// <summary>Waits for one small file, and not for the database.</summary>
    public ProtocolKeys Keys => keys.Result;

    /// <summary>What a game needs in its settings to play here. It sends no statistics: its own files hold them already.</summary>
    public Dictionary<string, string> Settings => new(GameServer.SettingsFor(Address, Keys)) { ["logsUrl"] = "" };

    /// <summary>Waits until it stands.</summary>
    public GameServer Server => Latest.Result ?? throw new InvalidOperationException("The built-in server did not start.");

    /// <summary>One that could not start is tried again: by now the disk may have room.</summary>
    Task<GameServer?> Latest
    {
        get
        {
            lock (starting)
            {
                if (server is { IsCompletedSuccessfully: true, Result: null }) server = Task.Run(() => Start(keys.Result));
                return server;
            }
        }
    }

    ProtocolKeys ReadKeys()
    {
        if (folder == null) return ProtocolKeys.Create();
        try
        {
            try
            {
                return KeyFile.ReadOrCreate(folder);
            }
            catch (StartFailure damage)
            {
                // Nothing that is stored depends on the keys, and nobody else has them.
                options.Log($"The built-in server makes new keys. {damage.Message}");
                return KeyFile.Create(folder);
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            options.Log($"The built-in server can't keep its keys: {error.Message}");
            return ProtocolKeys.Create();
        }
    }

    GameServer? Start(ProtocolKeys keys)
    {
        try
        {
            try
            {
                return new GameServer(folder, keys, options);
            }
            catch (StartFailure failure) when (Database.IsDamage(failure.InnerException))
            {
                SetDatabaseAside();
                return new GameServer(folder, keys, options);
            }
        }
        catch (Exception error) when (error is StartFailure or IOException or UnauthorizedAccessException)
        {
            if (error.Message != lastFailure) options.Log($"The built-in server can't start: {lastFailure = error.Message}");
            return null;
        }
    }

    void SetDatabaseAside()
    {
        string file = Path.Combine(folder!, Database.FileName), aside = $"{file}.damaged-{options.Clock.GetUtcNow().ToUnixTimeSeconds()}";
        foreach (string ending in (string[])["", "-wal", "-shm"])
            if (File.Exists(file + ending)) File.Move(file + ending, aside + ending, overwrite: true);
        options.Log($"The built-in server's database is damaged and starts anew; the old one is kept as {aside}.");
    }

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage message, CancellationToken cancel) =>
        Task.Run(() => Serve(message, cancel), cancel);

    async Task<HttpResponseMessage> Serve(HttpRequestMessage message, CancellationToken cancel)
    {
        var started = await Latest.WaitAsync(cancel) ?? throw new HttpRequestException("the built-in server did not start");
        var body = message.Content == null ? Stream.Null : await message.Content.ReadAsStreamAsync(cancel);
        // The content hands out the same stream when a message is sent again.
        if (body.CanSeek) body.Position = 0;
        var address = message.RequestUri!;
        var answer = await started.Serve(
            new ServerRequest(address.AbsolutePath, address.Query, Header, body, message.Content?.Headers.ContentLength), cancel);

        var response = new HttpResponseMessage(answer.Status) { RequestMessage = message, Content = new ByteArrayContent(answer.Body) };
        response.Content.Headers.TryAddWithoutValidation("Content-Type", answer.ContentType);
        if (answer.Signature != null) response.Headers.TryAddWithoutValidation(ServerAnswer.SignatureHeader, answer.Signature);
        return response;

        string? Header(string name) => message.Headers.NonValidated.TryGetValues(name, out var values) ? values.ToString() : null;
    }

    protected override void Dispose(bool disposing)
    {
        base.Dispose(disposing);
        if (!disposing || server.Result is not { } started) return;
        started.Dispose();
        // Damage deep in the file shows only when a request comes upon it, and would otherwise stay for ever.
        if (started.HasMetDamage) SetDatabaseAside();
    }
}
