using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Mirelglow;

/// <summary>Sends each batch as one datagram to a log collector. For games whose setup asks for it: this one's does not.</summary>
public sealed class SplunkUdpReporter(string host, int port) : AbstractStatisticReporter
{
    IPEndPoint? remoteEndPoint;
    UdpClient? client;

    public override bool NeedsNetwork => true;

    public override void Init()
    {
        // The name service takes the empty name for this machine's.
        if (host == "" || Dns.GetHostAddresses(host) is not [var address, ..])
            throw new SocketException((int)SocketError.HostNotFound);
        remoteEndPoint = new IPEndPoint(address, port);
        client = new UdpClient(address.AddressFamily);
    }

    public override void Write(GameUpdate update)
    {
        try
        {
            client?.Send(Encoding.UTF8.GetBytes(update.Serialize()), remoteEndPoint);
        }
        catch (SocketException error)
        {
            Log.Warning("Failed to flush stats:" + error.Message);
            The.setup.statisticEnabled = false;
        }
    }

    public override void Shutdown()
    {
        client?.Close();
        client = null;
    }
}
