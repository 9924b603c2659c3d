using System.Net;

namespace Mirelglow.Backend;

/// <summary>Takes in the bodies of requests, which anybody can send: none too long, and not too much of all together.</summary>
sealed class BodyReader
{
    const long MostArriving = 16L * ServerRequest.LongestBody;
    const int FirstRoom = 1 << 16;

    long arriving;

    /// <summary>None while too much else is arriving.</summary>
    /// <exception cref="Refusal">It is too long; the rest of it stays unread.</exception>
    public async Task<byte[]?> Read(ServerRequest request, int longest, CancellationToken cancel)
    {
        if (request.Length > longest) throw TooLarge();
        // Grows with what really comes: announcing much must not cost us memory.
        using var bytes = new MemoryStream((int)Math.Min(request.Length ?? 0, FirstRoom));
        byte[] piece = new byte[4096];
        try
        {
            for (int length; (length = await request.Body.ReadAsync(piece, cancel)) > 0;)
            {
                if (bytes.Length + length > longest) throw TooLarge();
                bytes.Write(piece, 0, length);
                // Short ones always get through, so that a crowd of slow senders can't keep everybody out.
                if (Interlocked.Add(ref arriving, length) > MostArriving && bytes.Length > FirstRoom) return null;
            }
            return bytes.Length == bytes.Capacity ? bytes.GetBuffer() : bytes.ToArray();
        }
        finally
        {
            Interlocked.Add(ref arriving, -bytes.Length);
        }
    }

    static Refusal TooLarge() => new("TooLarge", HttpStatusCode.RequestEntityTooLarge);
}
