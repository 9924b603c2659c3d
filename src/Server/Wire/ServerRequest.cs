namespace Mirelglow.Backend;

/// <summary>A request as it arrives, by whatever way.</summary>
/// <param name="Path">Below the server's address.</param>
/// <param name="Query">Still escaped.</param>
/// <param name="Header">A header's value by its name; none when it is absent.</param>
/// <param name="Length">Of the body, where the sender announced it.</param>
public sealed record ServerRequest(string Path, string Query, Func<string, string?> Header, Stream Body, long? Length)
{
    /// <summary>In bytes. Ten times a save of the whole game.</summary>
    public const int LongestBody = 4 << 20;

    /// <summary>In bytes, of the body for a page: that needs no signature.</summary>
    public const int LongestForm = 256 << 10;
}
