using System.Globalization;
using System.Text;

namespace Mirelglow;

/// <summary>Words that another player has typed.</summary>
public static class ForeignText
{
    const char LeftToRight = '\u200E', RightToLeft = '\u200F';

    /// <summary>On one line, without colours, pictures or marks that turn the writing round, and no longer than so many letters.</summary>
    public static string Plain(string? typed, int longest)
    {
        var plain = new StringBuilder();
        foreach (var (count, letter) in Markup.Strip(typed ?? "").Trim().EnumerateRunes().Where(IsKept).Index())
        {
            if (count == longest) return Fenced(plain.Append('…').ToString());
            if (IsBlank(letter)) plain.Append(' ');
            else plain.Append(letter.Value switch { '[' => "(", ']' => ")", _ => letter.ToString() });
        }
        return Fenced(plain.ToString().Trim());
    }

    // Persian needs the two joiners.
    static bool IsKept(Rune letter) => Rune.GetUnicodeCategory(letter) != UnicodeCategory.Format || letter.Value is 0x200C or 0x200D;

    // Korean fillers and empty Braille count as signs, but show nothing.
    static bool IsBlank(Rune letter) =>
        Rune.IsControl(letter) || Rune.IsWhiteSpace(letter) || letter.Value is 0x115F or 0x1160 or 0x3164 or 0xFFA0 or 0x2800;

    // A sentence runs the way of its first letter: a name in another script must not turn ours round, nor ours the signs at its ends.
    static string Fenced(string words)
    {
        bool weWriteLeftwards = Localization.language == nameof(Language.Persian);
        var (ours, theirs) = weWriteLeftwards ? (RightToLeft, LeftToRight) : (LeftToRight, RightToLeft);
        return words.Any(letter => char.IsLetter(letter) && RunsLeftwards(letter) != weWriteLeftwards)
            ? $"{ours}{theirs}{words}{theirs}{ours}" : words;
    }

    static bool RunsLeftwards(char letter) => letter is >= '\u0590' and <= '\u08FF' or >= '\uFB1D' and <= '\uFEFE';
}
