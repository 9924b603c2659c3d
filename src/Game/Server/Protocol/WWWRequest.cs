namespace Mirelglow;

/// <summary>One signed request and, once it has come, its answer.</summary>
/// <param name="outsig">The random text sent with it: the server signs its answer with the same.</param>
public sealed class WWWRequest(NetRequest www, string outsig)
{
    public readonly string outsig = outsig;
    public readonly NetRequest www = www;

    public NetReply? Reply { get; private set; }

    /// <summary>Why the last transfer failed; none when it came through.</summary>
    public string? exception => Reply?.Failure;

    /// <summary>Something has answered, and not by an error's status or by pointing elsewhere.</summary>
    public bool IsAnswered => Reply is { Failure: null, Status: >= 200 and < 300 };

    public byte[] ResponseBytes() => Reply?.Bytes ?? [];
    public string ResponseText() => Reply?.Text ?? "";

    /// <summary>Sends it once, for a routine to wait for.</summary>
    public Transfer WaitForResponse() => Send();

    /// <summary>Sent again, the request stays the same to the last letter.</summary>
    public Transfer Send(Action? done = null) => Net.Send(www, reply =>
    {
        Reply = reply;
        done?.Invoke();
    });
}
