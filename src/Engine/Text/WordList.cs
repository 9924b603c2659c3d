namespace Glow;

/// <summary>Words of a language that writes no blanks between them: no line ends inside one.</summary>
public sealed class WordList
{
    readonly HashSet<string>.AlternateLookup<ReadOnlySpan<char>> words;
    readonly int longest;

    /// <param name="words">With blanks or line ends between them.</param>
    public WordList(string words)
    {
        var all = words.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).ToHashSet(StringComparer.Ordinal);
        this.words = all.GetAlternateLookup<ReadOnlySpan<char>>();
        longest = all.Count == 0 ? 0 : all.Max(static word => word.Length);
    }

    /// <summary>The length of the longest word that the text begins with, or 0.</summary>
    public int LengthAt(ReadOnlySpan<char> text)
    {
        for (int length = Math.Min(longest, text.Length); length > 0; length--)
            if (words.Contains(text[..length])) return length;
        return 0;
    }
}
