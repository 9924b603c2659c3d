using System.Text;
using System.Text.RegularExpressions;

namespace Glow;

/// <summary>Two separate sets of connections: when one can't get through, the other may.</summary>
public enum NetTransport { Engine, Own }

/// <summary>One request. It can be sent again unchanged, or by the other transport.</summary>
public sealed partial class NetRequest(string address)
{
    public string Address { get; } = address;
    public string Method { get; init; } = "GET";
    /// <summary>Sent in this order; a name may stand twice.</summary>
    public List<(string Name, string Value)> Headers { get; } = [];
    public byte[]? Body { get; init; }
    /// <summary>None means the transport that is the default when the request is sent.</summary>
    public NetTransport? Transport { get; set; }
    /// <summary>For plain downloads: status 400 and above is a failure. A game server's refusal is an answer like any other.</summary>
    public bool FailsOnErrorStatus { get; init; }

    /// <summary>For the log: never shows the player's login.</summary>
    public override string ToString()
    {
        var text = new StringBuilder($"{Method} {Address}");
        foreach (var (name, value) in Headers) text.Append($"\n{name}: {(Secret().IsMatch(name) ? "***" : value)}");
        if (Body != null) text.Append('\n').Append(Encoding.UTF8.GetString(Body));
        return SecretInText().Replace(text.ToString(), "$1$2***");
    }

    [GeneratedRegex("loginToken|e-?mail|password|authorization|cookie", RegexOptions.IgnoreCase)]
    private static partial Regex Secret();

    // As a JSON member and as a part of an address or a form.
    [GeneratedRegex("""("(?:loginToken|e-?mail|password)"\s*:\s*")(?:\\.|[^"\\])*|([?&\n](?:loginToken|e-?mail|password)=)[^&\s]*""", RegexOptions.IgnoreCase)]
    private static partial Regex SecretInText();
}

/// <summary>What came back. Bytes and text are empty when nothing did, never none.</summary>
public sealed class NetReply
{
    string? text;

    /// <summary>None when the transfer succeeded.</summary>
    public string? Failure { get; init; }
    public int Status { get; init; } = 200;
    public byte[] Bytes { get; init; } = [];
    public string Text => text ??= Encoding.UTF8.GetString(Bytes.AsSpan(Bytes.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? 3 : 0));
    /// <summary>What came as a picture, made anew at each call; none when the transfer failed or it is no picture.</summary>
    public Texture? ReadPicture()
    {
        if (Failure != null) return null;
        Texture? picture = Texture.FromBytes(Bytes);
        if (picture == null) Log.Warning($"{Source} is no picture.");
        return picture;
    }

    /// <summary>Where it came from, for the log.</summary>
    internal string Source { get; set; } = "An answer";

    /// <summary>By name, whatever its case; several values of one name are joined with commas.</summary>
    public Dictionary<string, string> Headers { get; } = new(StringComparer.OrdinalIgnoreCase);

    public static NetReply OfText(string text) => new() { Bytes = Encoding.UTF8.GetBytes(text) };
    public static NetReply Failed(string failure) => new() { Failure = failure, Status = 0 };
}

/// <summary>One sending of a request. A routine can wait for it.</summary>
public sealed class Transfer : IWaitable
{
    static readonly NetReply nothing = NetReply.Failed("not finished");

    readonly Action<NetReply>? done;

    internal Transfer(NetRequest request, Action<NetReply>? done) => (Request, this.done) = (request, done);

    public NetRequest Request { get; }
    public bool IsFinished { get; private set; }
    public NetReply Reply { get; private set; } = nothing;

    internal void Finish(NetReply reply)
    {
        (Reply, IsFinished) = (reply, true);
        reply.Source = Request.Address.Split('?')[0];
        done?.Invoke(reply);
    }
}
