using System.Net;
using System.Net.Sockets;

/// <summary>An HTTP server on a free port of this machine. It answers one request after another, on a thread of its own.</summary>
sealed class LocalServer : IDisposable
{
    readonly HttpListener listener;

    public LocalServer(Func<HttpListenerContext, byte[]> answer)
    {
        listener = Open(out string address);
        Address = address;
        new Thread(() => Serve(answer)) { IsBackground = true }.Start();
    }

    /// <summary>Ends with a slash.</summary>
    public string Address { get; }

    public void Dispose() => listener.Close();

    void Serve(Func<HttpListenerContext, byte[]> answer)
    {
        while (listener.IsListening)
        {
            try
            {
                var context = listener.GetContext();
                context.Response.Close(answer(context), willBlock: true);
            }
            catch (Exception error)
                when (error is HttpListenerException or ObjectDisposedException or InvalidOperationException or IOException)
            {
                // The test has ended, or the game did not wait for its answer.
            }
        }
    }

    // Between finding a free port and opening it another process may take it: then the next one is tried.
    static HttpListener Open(out string address)
    {
        for (int attempt = 1; ; attempt++)
        {
            var listener = new HttpListener();
            address = $"http://127.0.0.1:{FreePort()}/";
            listener.Prefixes.Add(address);
            try
            {
                listener.Start();
                return listener;
            }
            catch (HttpListenerException) when (attempt < 10)
            {
                listener.Close();
            }
        }
    }

    static int FreePort()
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }
}
