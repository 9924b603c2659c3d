using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Mirelglow.Tests;

/// <summary>A game server on this machine that notes what the wallet reports.</summary>
sealed class WalletServer : IDisposable
{
    readonly HttpListener listener = new();

    public readonly List<(string Path, string? Login, JsonArray Transactions)> Reports = [];
    /// <summary>What it answers next; 500 without a text is a failure.</summary>
    public volatile int Status = 200;

    public string Address { get; }

    public WalletServer()
    {
        using (var free = new TcpListener(IPAddress.Loopback, 0))
        {
            free.Start();
            Address = $"http://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}/";
        }
        listener.Prefixes.Add(Address);
        listener.Start();
        listener.BeginGetContext(Answer, null);
    }

    void Answer(IAsyncResult result)
    {
        if (!listener.IsListening) return;
        HttpListenerContext context = listener.EndGetContext(result);
        using var reader = new StreamReader(context.Request.InputStream, Encoding.UTF8);
        string body = reader.ReadToEnd();
        context.Response.StatusCode = Status;
        if (Status == 200)
        {
            lock (Reports) Reports.Add((context.Request.RawUrl!, context.Request.Headers["loginToken"], (JsonArray)JsonValue.Parse(body)!));
            context.Response.OutputStream.Write("{}"u8);
        }
        context.Response.Close();
        listener.BeginGetContext(Answer, null);
    }

    public void Dispose() => listener.Close();
}
