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

    /// <summary>A longer answer is broken off, and is a failure. Of a packed one the unpacked length counts.</summary>
    public int MostBytes { get; init; } = 16 << 20;

    /// <summary>The answer must begin within this time. None: within the usual minute and more.</summary>
    public TimeSpan? Patience { get; init; }

    /// <summary>Should the game end meanwhile, it waits a moment for this to get through.</summary>
    public bool IsAwaitedAtEnd { get; init; }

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

    // As a JSON member and as a part of an address or a form. A device's id is as good as a password.
    [GeneratedRegex("""("(?:loginToken|uid|e-?mail|password)"\s*:\s*")(?:\\.|[^"\\])*"""
        + """|([?&\n](?:loginToken|device|deviceid|adid|e-?mail|password)=)[^&\s]*""", RegexOptions.IgnoreCase)]
    private static partial Regex SecretInText();
}
