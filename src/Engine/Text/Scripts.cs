using System.Globalization;

namespace Glow;

/// <summary>What layout has to know of characters: script, direction, places to break a line.</summary>
static class Scripts
{
    public const char Picture = '\uFFFC';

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

    /// <summary>Whether a line may end before this place of the text.</summary>
    public static bool CanBreak(ReadOnlySpan<char> text, int at)
    {
        char before = text[at - 1], next = text[at];
        if (IsBlank(next) || Continues(next) || char.IsLowSurrogate(next)) return false;
        if (IsBlank(before)) return true;
        if (before is '-' or '\u2010' or '\u2013') return char.IsLetter(next) && at > 1 && char.IsLetterOrDigit(text[at - 2]);
        if (!IsHanOrKana(before) && !IsHanOrKana(next)) return false;
        return before != Picture && !IsOpening(before) && !IsClosing(next) && !IsLastLetter(text, at);
    }

    // One character alone makes no last line.
    static bool IsLastLetter(ReadOnlySpan<char> text, int at)
    {
        do at++;
        while (at < text.Length && IsClosing(text[at]));
        return at == text.Length || text[at] == '\n';
    }

    /// <summary>
    /// Of the places where a line may end, whether this one tears no word. Han and kana have no blanks, but a phrase ends
    /// with a stop, or with the hiragana of its endings and particles.
    /// </summary>
    public static bool BeginsPhrase(ReadOnlySpan<char> text, int at)
    {
        char before = text[at - 1], next = text[at];
        if (!IsHanOrKana(before) && !IsHanOrKana(next)) return true;
        if (IsBlank(before) || "、。，：；！？…を".Contains(before) || IsOpening(next)) return true;
        return IsHiragana(before) && !IsHiragana(next) && before is not ('お' or 'ご');    // These two honour the word after them.
    }

    static bool IsHiragana(char c) => c is >= '\u3041' and <= '\u309F';

    static bool IsOpening(char c) =>
        CharUnicodeInfo.GetUnicodeCategory(c) is UnicodeCategory.OpenPunctuation or UnicodeCategory.InitialQuotePunctuation;

    // Small kana and the long mark lean on the character before them.
    static bool IsClosing(char c) =>
        CharUnicodeInfo.GetUnicodeCategory(c) is UnicodeCategory.ClosePunctuation or UnicodeCategory.FinalQuotePunctuation ||
        "、。，．：；！？…・ー々ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ,.:;!?%".Contains(c);
}
