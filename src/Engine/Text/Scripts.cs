using System.Globalization;

namespace Glow;

/// <summary>What layout has to know of characters: script, direction, blanks.</summary>
static class Scripts
{
    public const char Picture = '\uFFFC', RightToLeft = '\u200F';

    public static bool IsArabic(int c) =>
        c is >= 0x600 and <= 0x7BF or >= 0x8A0 and <= 0x8FF or >= 0xFB50 and <= 0xFDFF or >= 0xFE70 and <= 0xFEFE;

    public static bool IsHangul(int c) => c is >= 0x1100 and <= 0x11FF or >= 0x3130 and <= 0x318F or >= 0xAC00 and <= 0xD7FF;

    /// <summary>Han characters, kana and their marks: lines break between them.</summary>
    public static bool IsHanOrKana(int c) =>
        c is >= 0x2E80 and <= 0x312F or >= 0x3190 and <= 0xA4CF or >= 0xF900 and <= 0xFAFF
            or >= 0xFE30 and <= 0xFE4F or >= 0xFF00 and <= 0xFF9F or >= 0x20000 and <= 0x3FFFF;

    public static bool IsEastAsian(int c) => IsHanOrKana(c) || IsHangul(c);

    /// <summary>Marks and joiners belong to the letter before them.</summary>
    public static bool Continues(int c) =>
        c is 0x200C or 0x200D or >= 0xFE00 and <= 0xFE0F
        || c > 0x2FF && CharUnicodeInfo.GetUnicodeCategory(c) is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark;

    public static bool IsBlank(char c) => c is ' ' or '\t' or '\u3000' or '\u200B';

    public static bool HasHanOrKana(ReadOnlySpan<char> text)
    {
        foreach (char c in text)
            if (IsHanOrKana(c)) return true;
        return false;
    }
}
