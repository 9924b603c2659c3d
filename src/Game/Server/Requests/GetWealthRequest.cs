namespace Mirelglow;

/// <summary>Asks for the wallet as the server sees it; the answer is a list of <see cref="W"/>.</summary>
public sealed class GetWealthRequest : AbstractRequest
{
    public override string url => "wealth/info";

    /// <summary>None without a login.</summary>
    public static GetWealthRequest? CreateWealthRequest() => Server.WrapRequest(new GetWealthRequest());
}

/// <summary>One entry of the server's wallet. The short name travels with it.</summary>
[MissingTextsAreNone]
public sealed class W : RequestDecoder<W>
{
    /// <summary>A <see cref="WealthType"/>.</summary>
    [Json] public string? type;
    [Json] public int balance;
    [Json] public long secondsTillNext;
}
