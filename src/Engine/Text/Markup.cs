using System.Text;

namespace Glow;

/// <summary>
/// Text with [rrggbb] and [rrggbbaa] colours that [-] ends, lowered parts in [sub] and [/sub], and picture codes of the font.
/// Any other text in brackets stands as it is.
/// </summary>
public static class Markup
{
    /// <summary>Removes colours and lowering from texts that other players wrote; all else stays as it stands.</summary>
    public static string Strip(string text)
    {
        if (!text.Contains('[')) return text;
        var plain = new StringBuilder(text.Length);
        for (int i = 0; i < text.Length;)
        {
            int length = Read(text.AsSpan(i), out _, out _);
            if (length == 0) plain.Append(text[i++]);
            i += length;
        }
        return plain.ToString();
    }

    internal enum Tag { Color, EndColor, Lower, EndLower }

    /// <summary>The length of the mark that begins here, 0 for plain text.</summary>
    internal static int Read(ReadOnlySpan<char> text, out Tag tag, out Color color)
    {
        (tag, color) = (default, default);
        if (text[0] != '[') return 0;
        int end = text.IndexOf(']');
        if (end is < 2 or > 9) return 0;
        var inside = text[1..end];
        if (inside is "-") tag = Tag.EndColor;
        else if (inside is "sub") tag = Tag.Lower;
        else if (inside is "/sub") tag = Tag.EndLower;
        else if (inside[0] == '#' || !Color.TryParse(inside, out color)) return 0;
        return end + 1;
    }
}
