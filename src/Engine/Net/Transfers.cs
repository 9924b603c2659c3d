using System.Collections.Concurrent;
using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Glow;

/// <summary>Whether the game finds a network: as the machine says, or as set.</summary>
public enum Reach { Automatic, Yes, No }

/// <summary>
/// Sends requests on workers and hands back each answer exactly once, on the main thread, in order of completion.
/// Tests put stand-in answers in place of servers.
/// </summary>
public sealed class Transfers(Func<string> dataFolder) : IDisposable
{
    static readonly TimeSpan connectLimit = TimeSpan.FromSeconds(15), endLimit = TimeSpan.FromSeconds(1);
    const int MostRedirects = 5;

    readonly ConcurrentQueue<(Transfer Transfer, NetReply Reply)> finished = new();
    readonly List<(string AddressPart, Func<NetRequest, NetReply> Answer, int AfterFrames)> answers = [];
    readonly List<(Transfer Transfer, NetReply Reply, long Frame)> waiting = [];
    readonly List<(Task Carrying, bool IsAwaitedAtEnd)> underWay = [];
    (string Address, HttpClient Client)? ownServer;
    readonly HttpClient?[] clients = new HttpClient?[2];
    readonly CancellationTokenSource end = new();
    long frame;
    long reachKnownUntil;
    bool isReachable;

    public NetTransport DefaultTransport { get; set; }
    public Reach Reach { get; set; }

    /// <summary>Writes every request to the log, without the player's login.</summary>
    public bool IsLogged { get; set; }

    /// <summary>Only stand-in answers and the own server: everything else fails at once, whatever network the machine has.</summary>
    public bool IsIsolated { get; set; }

    /// <summary>A transfer ends when so long no data has come.</summary>
    public TimeSpan IdleLimit { get; set; } = TimeSpan.FromSeconds(60);

    /// <summary>Grows with each request that is sent and each answer that is handed over.</summary>
    public int Traffic { get; private set; }

    /// <summary>Whether that server can be asked at all. One on this machine always can; no address means the wide network.</summary>
    public bool IsReachable(string? address = null)
    {
        if (Reach != Reach.Automatic) return Reach == Reach.Yes;
        if (IsIsolated) return true;
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.IsLoopback) return true;
        // Asking the system reads all its network cards, and the game asks every frame.
        if (Environment.TickCount64 >= reachKnownUntil)
        {
            reachKnownUntil = Environment.TickCount64 + 2000;
            isReachable = NetworkInterface.GetIsNetworkAvailable();
        }
        return isReachable;
    }

    /// <summary>
    /// Answers every request whose address contains this part, so many frames after it was sent. The newest answer counts.
    /// </summary>
    public void Answer(string addressPart, Func<NetRequest, NetReply> answer, int afterFrames = 1) =>
        answers.Add((addressPart, answer, afterFrames));

    /// <summary>Addresses that begin so go to this handler and not to the network. It is disposed with the run.</summary>
    public void Serve(string address, HttpMessageHandler handler) =>
        ownServer = (address, new HttpClient(handler) { Timeout = Timeout.InfiniteTimeSpan });

    HttpClient? OwnServer(string address) =>
        ownServer is { } own && address.StartsWith(own.Address, StringComparison.Ordinal) ? own.Client : null;

    public Transfer Send(NetRequest request, Action<NetReply>? done = null)
    {
        var transfer = new Transfer(request, done);
        Traffic++;
        if (IsLogged) Log.Info(request.ToString());
        int answer = answers.FindLastIndex(answer => request.Address.Contains(answer.AddressPart, StringComparison.Ordinal));
        if (answer >= 0)
            waiting.Add((transfer, Judge(request, answers[answer].Answer(request)), frame + Math.Max(1, answers[answer].AfterFrames)));
        else if (!IsIsolated)
            Follow(transfer, Task.Run(() => Carry(transfer)));
        // On this thread as far as it goes: a handler that answers at once is then heard in the next frame, in every run.
        else if (OwnServer(request.Address) != null)
            Follow(transfer, Carry(transfer));
        else
            waiting.Add((transfer, NetReply.Failed("no server stands in for this address"), frame + 1));
        return transfer;
    }

    void Follow(Transfer transfer, Task carrying)
    {
        underWay.RemoveAll(static other => other.Carrying.IsCompleted);
        underWay.Add((carrying, transfer.Request.IsAwaitedAtEnd));
    }

    /// <summary>For tests, which must not wait by the clock.</summary>
    internal Task AllAnswered => Task.WhenAll(underWay.Select(static one => one.Carrying));

    async Task Carry(Transfer transfer) => finished.Enqueue((transfer, await Run(transfer.Request)));

    /// <summary>Once per frame: calls back for what has finished since the last time.</summary>
    public void Deliver()
    {
        frame++;
        for (int i = 0; i < waiting.Count; i++)
        {
            if (waiting[i].Frame > frame) continue;
            finished.Enqueue((waiting[i].Transfer, waiting[i].Reply));
            waiting.RemoveAt(i--);
        }
        // Not until the queue is empty: a callback may send again what fails at once.
        for (int count = finished.Count; count > 0 && finished.TryDequeue(out var next); count--)
        {
            Traffic++;
            try
            {
                next.Transfer.Finish(next.Reply);
            }
            catch (Exception error)
            {
                Log.Exception(error);
            }
        }
    }

    async Task<NetReply> Run(NetRequest request)
    {
        try
        {
            var address = Allowed(request.Address);
            return Judge(request, address.IsFile
                ? new NetReply { Bytes = await File.ReadAllBytesAsync(address.LocalPath, end.Token) }
                : await Ask(request, address));
        }
        // The connections go with the run, and whoever still uses one meets that in many ways.
        catch (Exception) when (end.IsCancellationRequested)
        {
            return NetReply.Failed("the game ends");
        }
        catch (OperationCanceledException)
        {
            return NetReply.Failed("the server did not answer in time");
        }
        catch (Exception error)
            when (error is HttpRequestException or IOException or UnauthorizedAccessException or SocketException or FormatException)
        {
            return NetReply.Failed(error.Message);
        }
        catch (Exception error)
        {
            // Our own fault, but the caller waits for its one answer all the same.
            Log.Exception(error);
            return NetReply.Failed(error.Message);
        }
    }

    async Task<NetReply> Ask(NetRequest request, Uri address)
    {
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(end.Token);
        for (int redirects = 0; ; redirects++)
        {
            patience.CancelAfter(request.Patience ?? connectLimit + IdleLimit);
            // Another server gets none of our headers: they carry the player's login.
            using var message = Message(request, address, withHeaders: address.Authority == new Uri(request.Address).Authority);
            using var response = await (OwnServer(address.AbsoluteUri) ?? Client(request.Transport ?? DefaultTransport))
                .SendAsync(message, HttpCompletionOption.ResponseHeadersRead, patience.Token);
            bool isMoved = (int)response.StatusCode is 301 or 302 or 303 or 307 or 308 && response.Headers.Location != null;
            if (isMoved && request.Method == "GET" && redirects < MostRedirects)
            {
                address = Allowed(new Uri(address, response.Headers.Location!).AbsoluteUri);
                if (address.IsFile) throw new FormatException("a server may not lead to a file");
                continue;
            }
            return await Read(response, request, patience);
        }
    }

    static HttpRequestMessage Message(NetRequest request, Uri address, bool withHeaders)
    {
        var message = new HttpRequestMessage(new HttpMethod(request.Method), address);
        if (request.Body != null) message.Content = new ByteArrayContent(request.Body);
        if (!withHeaders) return message;
        foreach (var (name, value) in request.Headers)
        {
            if (!message.Headers.TryAddWithoutValidation(name, value))
                message.Content?.Headers.TryAddWithoutValidation(name, value);
        }
        return message;
    }

    async Task<NetReply> Read(HttpResponseMessage response, NetRequest request, CancellationTokenSource patience)
    {
        using var bytes = new MemoryStream();
        await using var body = await response.Content.ReadAsStreamAsync(patience.Token);
        byte[] part = new byte[32768];
        for (int length = 1; length > 0;)
        {
            patience.CancelAfter(IdleLimit);
            length = await body.ReadAsync(part, patience.Token);
            bytes.Write(part, 0, length);
            if (bytes.Length <= request.MostBytes) continue;
            Log.Warning($"{request.Address.Split('?')[0]} answers with more than {request.MostBytes} bytes: broken off.");
            return NetReply.Failed("the answer is too long");
        }
        var reply = new NetReply { Status = (int)response.StatusCode, Bytes = bytes.ToArray() };
        foreach (var (name, values) in response.Headers.Concat(response.Content.Headers))
            reply.Headers[name] = string.Join(",", values);
        return reply;
    }

    /// <summary>Every complete answer of a game server counts, whatever its status, but an empty one of a broken server.</summary>
    static NetReply Judge(NetRequest request, NetReply reply)
    {
        bool isRefused = request.FailsOnErrorStatus ? reply.Status >= 400 : reply.Status >= 500 && reply.Bytes.Length == 0;
        if (!isRefused || reply.Failure != null) return reply;
        var refused = new NetReply { Failure = $"status {reply.Status}", Status = reply.Status, Bytes = reply.Bytes };
        foreach (var (name, value) in reply.Headers) refused.Headers[name] = value;
        return refused;
    }

    /// <summary>Encrypted connections go anywhere, plain ones only to this machine, files only come from the game's own folder.</summary>
    Uri Allowed(string text)
    {
        if (!Uri.TryCreate(text, UriKind.Absolute, out var address)) throw new FormatException("not a full address");
        if (address.Scheme == Uri.UriSchemeHttps || address.Scheme == Uri.UriSchemeHttp && address.IsLoopback)
            return address;
        if (!address.IsFile) throw new FormatException($"'{address.Scheme}' is not allowed for {address.Host}");
        string folder = Path.GetFullPath(dataFolder()) + Path.DirectorySeparatorChar;
        return Path.GetFullPath(address.LocalPath).StartsWith(folder, StringComparison.Ordinal)
            ? address : throw new FormatException("the file lies outside the game's folder");
    }

    HttpClient Client(NetTransport transport)
    {
        lock (clients)
        {
            return clients[(int)transport] ??= new HttpClient(new SocketsHttpHandler
            {
                ConnectTimeout = connectLimit,
                AllowAutoRedirect = false,
                UseCookies = false,
                AutomaticDecompression = DecompressionMethods.All,
                PooledConnectionLifetime = TimeSpan.FromMinutes(5),
            }) { Timeout = Timeout.InfiniteTimeSpan };
        }
    }

    public void Dispose()
    {
        Task.WaitAll([.. underWay.Where(static one => one.IsAwaitedAtEnd).Select(static one => one.Carrying)], endLimit);
        end.Cancel();
        // No request outlives its host: it would meet connections that are closed, and write to nobody's log.
        Task.WaitAll([.. underWay.Select(static one => one.Carrying)], endLimit);
        ownServer?.Client.Dispose();
        lock (clients)
        {
            foreach (var client in clients) client?.Dispose();
        }
    }
}
