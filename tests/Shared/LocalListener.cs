using System.Net;
using System.Net.Sockets;

/// <summary>Opens HTTP listeners on free ports of this machine.</summary>
static class LocalListener
{
    /// <summary>Between finding a free port and opening it another process may take it: then the next one is tried.</summary>
    public static HttpListener Open(out string address)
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
