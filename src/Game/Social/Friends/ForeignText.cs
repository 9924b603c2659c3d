using System.Globalization;
using System.Text;

namespace Mirelglow;

/// <summary>Words that another player has typed.</summary>
public static class ForeignText
{
    /// <summary>On one line, without colours, pictures or marks that turn the writing round, and no longer than so many letters.</summary>
    public static string Plain(string? typed, int longest)
    {
        var plain = new StringBuilder();
        int letters = 0;
        foreach (var letter in Markup.Strip(typed ?? "").Trim().EnumerateRunes())
        {
            // Persian needs the two joiners.
            if (Rune.GetUnicodeCategory(letter) == UnicodeCategory.Format && letter.Value is not (0x200C or 0x200D)) continue;
            if (letters++ == longest) return plain.Append('…').ToString();
            if (Rune.IsControl(letter) || Rune.IsWhiteSpace(letter)) plain.Append(' ');
            else plain.Append(letter.Value switch { '[' => "(", ']' => ")", _ => letter.ToString() });
        }
        return plain.ToString().Trim();
    }
}
