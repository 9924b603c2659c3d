using System.Globalization;

namespace Glow;

/// <summary>Where a text may be parted: between letters as its reader counts them. One emoji may take eleven places.</summary>
static class Letters
{
    const char NonJoiner = '\u200C';

    /// <summary>The end of the letter that begins here.</summary>
    public static int EndOf(ReadOnlySpan<char> text, int start)
    {
        int end = start + StringInfo.GetNextTextElementLength(text[start..]);
        // Persian hands type it by itself, and rub it out by itself.
        return end > start + 1 && text[end - 1] == NonJoiner ? end - 1 : end;
    }

    /// <summary>Where the last letter before this place begins.</summary>
    public static int StartBefore(ReadOnlySpan<char> text, int index)
    {
        int start = 0;
        for (int next = 0; next < index; next = EndOf(text, next)) start = next;
        return start;
    }

    /// <summary>At most so many places of the text.</summary>
    public static string Cut(string text, int most) => text.Length > most ? text[..StartBefore(text, most + 1)] : text;
}
