using System.Net;
using System.Text;
using Microsoft.Data.Sqlite;

namespace Mirelglow.Backend;

/// <summary>The game's server: a request in, an answer out, from any thread. What it has confirmed is in its file.</summary>
public sealed partial class GameServer : IDisposable
{
    // With so many requests in line, games are told to ping less often; with the second number nobody else is let in.
    const int BusyLine = 500, LongestLine = 2000;

    readonly Ground ground;
    readonly AllServices services;
    readonly QuietLog log;
    readonly BodyReader bodies = new();
    readonly SemaphoreSlim turn = new(1);
    int waiting;
    bool isClosed;

    /// <param name="folder">For its database, and perhaps a catalogue. None: it keeps everything in memory.</param>
    /// <exception cref="StartFailure"/>
    public GameServer(string? folder, ProtocolKeys keys, ServerOptions options)
    {
        log = new QuietLog(options);
        var catalogue = Catalogue.Find(folder, options);
        string? file = folder == null ? null : Path.Combine(folder, Database.FileName);
        Database? db = null;
        try
        {
            if (folder != null) PrivateFiles.CreateFolder(folder);
            db = new Database(file);
            ground = new Ground(db, catalogue, new Routes(), keys, options);
            services = db.InOneStep(() => new AllServices(ground));
            catalogue.Check();
        }
        catch (Exception error)
        {
            db?.Dispose();
            if (error is SqliteException) throw new StartFailure($"{file}: {error.Message}", error);
            throw;
        }
    }

    /// <summary>Tells games to ping less often, as the server does by itself under load.</summary>
    public bool IsOverloaded { get; set; }

    /// <summary>A request came upon a damaged place in the database.</summary>
    internal bool HasMetDamage { get; private set; }

    /// <summary>Games speak plain HTTP only with their own machine.</summary>
    public static bool CanBeReached(string address) => Uri.TryCreate(address, UriKind.Absolute, out var uri)
        && (uri.Scheme == Uri.UriSchemeHttps || uri.Scheme == Uri.UriSchemeHttp && uri.IsLoopback);

    /// <summary>What a game needs in its settings to play here.</summary>
    /// <param name="address">As players reach this server.</param>
    public Dictionary<string, string> SettingsFor(string address)
    {
        var settings = SettingsFor(address, ground.Keys);
        if (services.Lobbies.AreListed) settings["loadBalancerUrl"] = settings["lobbyServerAddress"] + Lobbies.Path;
        return settings;
    }

    internal static Dictionary<string, string> SettingsFor(string address, ProtocolKeys keys)
    {
        string bare = address.TrimEnd('/');
        var settings = new Dictionary<string, string>
        {
            ["lobbyServerAddress"] = bare + "/", ["levelsUpdateUrl"] = bare, ["logsUrl"] = bare,
        };
        foreach (var (name, value) in keys.Settings) settings[name] = value;
        return settings;
    }

    /// <summary>Throws only when the request's body can't be read, or it is cancelled.</summary>
    public async Task<ServerAnswer> Serve(ServerRequest request, CancellationToken cancel = default)
    {
        string path = request.Path.TrimStart('/');
        var (route, page) = (ground.Routes.FindCall(path), ground.Routes.FindPage(path));
        var envelope = new Envelope(ground.Keys, request);
        // A path that we don't know is a stranger's text, and stays out of the log.
        if (route == null && page == null) return Refuse(envelope, "a request", new Refusal("UnknownPath", HttpStatusCode.NotFound));
        try
        {
            byte[]? body = await bodies.Read(request, page == null ? ServerRequest.LongestBody : ServerRequest.LongestForm, cancel);
            if (body == null || waiting >= LongestLine) return ServerAnswer.Failed(HttpStatusCode.ServiceUnavailable);
            string token = request.Header("loginToken") ?? "";
            if (page != null)
                return await InTurn(() => page(new Query($"{request.Query}&{Encoding.UTF8.GetString(body)}") { Token = token }), cancel);
            // Deciphering and sealing need no turn, and take longer than the rest.
            var call = new Call(Fields.Parse(envelope.Open(body)), new Query(request.Query), token);
            if (path == Inbox.PingPath && (IsOverloaded || waiting >= BusyLine)) throw Refusal.Overloaded();
            return envelope.Seal(await InTurn(() => Answer(route!, call, $"{path} {envelope.Signature}"), cancel));
        }
        catch (Refusal refusal)
        {
            return Refuse(envelope, path, refusal);
        }
        catch (Exception error) when (error is not (IOException or OperationCanceledException))
        {
            HasMetDamage |= Database.IsDamage(error);
            // Other messages may quote what they stumbled over.
            log.Write($"Failed to serve {path}: " + (error is SqliteException ? error.Message : $"{error.GetType()}\n{error.StackTrace}"));
            return ServerAnswer.Failed(HttpStatusCode.InternalServerError);
        }
    }

    Reply Answer(Route route, Call call, string fingerprint)
    {
        if (route.Kind == RouteKind.Open) return route.Answer(call);
        call = call with { Login = services.Accounts.Identify(call.Token) };
        return route.Kind == RouteKind.Read
            ? route.Answer(call)
            : services.Repeats.Once(call.Player, fingerprint, () => route.Answer(call));
    }

    ServerAnswer Refuse(Envelope envelope, string what, Refusal refusal)
    {
        log.Write($"Refused {what}: {refusal.Message}");
        return envelope.Seal(refusal.ToJson(), refusal.Status);
    }

    async Task<T> InTurn<T>(Func<T> work, CancellationToken cancel)
    {
        Interlocked.Increment(ref waiting);
        try
        {
            await turn.WaitAsync(cancel);
        }
        finally
        {
            Interlocked.Decrement(ref waiting);
        }
        try
        {
            ObjectDisposedException.ThrowIf(isClosed, this);
            return ground.Db.InOneStep(work);
        }
        finally
        {
            turn.Release();
        }
    }

    /// <summary>Waits for the request that is under way.</summary>
    public void Dispose()
    {
        turn.Wait();
        if (!isClosed) ground.Db.Dispose();
        isClosed = true;
        turn.Release();
    }
}
