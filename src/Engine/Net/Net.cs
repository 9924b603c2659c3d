using System.Net;
using System.Net.Sockets;

namespace Glow;

/// <summary>Requests to servers. Every send calls back exactly once, on the main thread.</summary>
public static class Net
{
    static Transfers Transfers => Host.Current.Transfers;

    public static NetTransport DefaultTransport { get => Transfers.DefaultTransport; set => Transfers.DefaultTransport = value; }

    /// <summary>Whether that server can be asked at all. One on this machine always can; no address means the wide network.</summary>
    public static bool IsReachable(string? address = null) => Transfers.IsReachable(address);

    public static Transfer Send(NetRequest request, Action<NetReply>? done = null) => Transfers.Send(request, done);

    /// <summary>A plain download; status 400 and above is a failure, but what came stays readable.</summary>
    public static Transfer Get(string address, Action<NetReply>? done = null) =>
        Send(new NetRequest(address) { FailsOnErrorStatus = true }, done);

    /// <summary>For a part of an address; a blank becomes %20.</summary>
    public static string Escape(string? text) => Uri.EscapeDataString(text ?? "");

    /// <summary>For a form or a query; a blank becomes a plus.</summary>
    public static string EscapeForm(string? text) => Escape(text).Replace("%20", "+", StringComparison.Ordinal);

    /// <summary>This machine's addresses; none without a network.</summary>
    public static IReadOnlyList<string> LocalAddresses()
    {
        try
        {
            return [.. Dns.GetHostAddresses(Dns.GetHostName()).Select(address => address.ToString())];
        }
        catch (SocketException)
        {
            return [];
        }
    }
}
