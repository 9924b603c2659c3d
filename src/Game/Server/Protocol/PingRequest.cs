namespace Mirelglow;

/// <summary>Tells the server that the player is still here; the answer brings what has come in meanwhile.</summary>
public sealed class PingRequest : AbstractRequest
{
    public override string url => "ping";

    public override string Serialize() => NoBody;

    /// <summary>None without a login.</summary>
    public static PingRequest? GetPingRequest() => Server.WrapRequest(new PingRequest());
}
