using Mirelglow.Backend;
using Mirelglow.Backend.Tests;

namespace Mirelglow.Tests;

/// <summary>The game's server with its files, built in or as a process of its own, and the players' devices that reach it.</summary>
sealed class RealServer : IDisposable
{
    /// <summary>What all devices of a test log in with.</summary>
    public const string Uid = "0f8fad5b-d9cb-469f-a165-70867728950e";

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("mirelglow-server-");
    readonly bool isStandalone;
    readonly string? catalogue;
    readonly List<string> log = [];
    readonly JsonObject settings = [];
    readonly SynchronizationContext? context = SynchronizationContext.Current;
    readonly DeviceClock? clock;
    BuiltInServer? builtIn;
    HostProcess? process;
    HttpMessageInvoker? way;

    sealed class DeviceClock : TimeProvider
    {
        public DateTimeOffset Now { get; set; }

        public override DateTimeOffset GetUtcNow() => Now;
    }

    /// <param name="hasDevicesClock">As the built-in server has for a player; else the time is this machine's.</param>
    public RealServer(bool isStandalone = false, string? catalogue = null, bool hasDevicesClock = false)
    {
        if (hasDevicesClock) clock = new DeviceClock();
        (this.isStandalone, this.catalogue) = (isStandalone, catalogue == null ? null : $"<catalogue>{catalogue}</catalogue>");
        // Or a late answer would go on on another thread, and reach the game at a frame that chance picks.
        SynchronizationContext.SetSynchronizationContext(null);
        Line = new UnreliableLine(Ask);
        Start();
        if (builtIn == null) settings = LocalSettings.Read(folder.FullName);
        else foreach (var (name, value) in builtIn.Settings) settings[name] = value;
    }

    public UnreliableLine Line { get; }
    public GameServer Inside => builtIn!.Server;
    public string DatabaseFile => Directory.GetFiles(folder.FullName, "*.db").Single();

    /// <summary>What the server and every device have written.</summary>
    public string Log
    {
        get { lock (log) return string.Join('\n', log); }
    }

    public IEnumerable<string> Secrets =>
    [
        Uid,
        .. Line.Tokens,
        .. settings.Where(entry => entry.Key.StartsWith("request") || entry.Key.StartsWith("answer"))
            .Select(entry => entry.Value.AsString!),
    ];

    public void Start()
    {
        if (isStandalone) way = (process = new HostProcess(folder.FullName)).Http;
        else way = new HttpMessageInvoker(builtIn = new BuiltInServer(folder.FullName,
            new ServerOptions { Catalogue = catalogue, Log = Note, Clock = clock ?? TimeProvider.System, Seed = 1 }));
    }

    /// <summary>A process is killed without warning.</summary>
    public void Stop()
    {
        if (process != null) Note(process.Kill());
        process?.Dispose();
        builtIn?.Dispose();
        (process, builtIn, way) = (null, null, null);
    }

    void Note(string line)
    {
        lock (log) log.Add(line);
    }

    // The process listens on another port each time, so the request is made anew for the present one.
    HttpResponseMessage Ask(HttpRequestMessage sent)
    {
        clock?.Now = Clock.UtcNow;
        var request = new HttpRequestMessage(sent.Method,
            new Uri(process?.Http.BaseAddress ?? new Uri(BuiltInServer.Address), sent.RequestUri!.PathAndQuery));
        if (sent.Content != null) request.Content = new ByteArrayContent(sent.Content.ReadAsByteArrayAsync().Result);
        foreach (var (name, values) in sent.Headers) request.Headers.TryAddWithoutValidation(name, values);
        var to = way ?? throw new HttpRequestException("connection refused");
        return System.Threading.Tasks.Task.Run(() => to.SendAsync(request, CancellationToken.None)).GetAwaiter().GetResult();
    }

    /// <summary>A device with a save file of its own. All have the same owner.</summary>
    public Player NewDevice(bool isRealGame = false, Action? atStart = null) => new(isRealGame, () =>
    {
        Host.Current.Log.Written += message => Note(message.ToString() + message.Stack);
        // What the game says of answers that are no answers.
        string[] complaints =
        [
            "Error while loading progress from server", "Failed to receive friend info", "SAVE: Encrypted length",
        ];
        foreach (string line in complaints)
            Host.Current.Log.AllowError(line);
        if (!Store.Has(StoredAdvertisingId.Key)) Store.Set(StoredAdvertisingId.Key, Uid);
        LocalSettings.Json = JsonObject.Parse(settings.ToString())!;
        ServerChoice.Make(builtIn: null);
        Host.Current.Transfers.Serve(settings.GetString("lobbyServerAddress")!, Line.NewHandler());
        atStart?.Invoke();
    });

    /// <summary>What the server holds, asked past the line and the game. None when it holds nothing.</summary>
    public string? Ask(AbstractRequest? request)
    {
        var message = WWWRequestEncoder.EncodeRequestWWWPost(request!)!.www;
        using var sent = new HttpRequestMessage(HttpMethod.Post, message.Address) { Content = new ByteArrayContent(message.Body!) };
        foreach (var (name, value) in message.Headers) sent.Headers.TryAddWithoutValidation(name, value);
        using var answer = Ask(sent);
        return Encryption.DecryptStringFromBytesAES(answer.Content.ReadAsByteArrayAsync().Result);
    }

    /// <summary>In the save that the server holds; -1 without one.</summary>
    public int LevelsWon => Ask(LoadSaveRequest.CreateLoadSaveRequest()) is { } text ? Online.LevelsWonIn(text) : -1;

    public int Balance(WealthType type) => JsonArray.Parse(Ask(GetWealthRequest.CreateWealthRequest()))!
        .Select(entry => W.DeserializeJson(entry.AsObject)!).FirstOrDefault(entry => entry.type == type.ToString())?.balance ?? 0;

    public void Dispose()
    {
        SynchronizationContext.SetSynchronizationContext(context);
        Stop();
        folder.Delete(recursive: true);
    }
}
