using System.Text;

namespace Glow;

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
