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

    /// <summary>None for a body that is too long; the rest of it stays unread.</summary>
    internal async Task<byte[]?> ReadBody(CancellationToken cancel)
    {
        if (Length > LongestBody) return null;
        // Grows with what really comes: announcing much must not cost us memory.
        using var bytes = new MemoryStream((int)Math.Min(Length ?? 0, 1 << 16));
        byte[] piece = new byte[4096];
        for (int length; (length = await Body.ReadAsync(piece, cancel)) > 0;)
        {
            if (bytes.Length + length > LongestBody) return null;
            bytes.Write(piece, 0, length);
        }
        return bytes.Length == bytes.Capacity ? bytes.GetBuffer() : bytes.ToArray();
    }
}
