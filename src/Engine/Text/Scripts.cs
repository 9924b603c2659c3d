using System.Globalization;

namespace Glow;

/// <summary>What layout has to know of characters: script, direction, places to break a line.</summary>
static class Scripts
{
    const char LastCyrillic = '\u04FF';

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
        if (IsBlank(before)) return !EndsInLoneLetter(text[..(at - 1)]);
        if (before is '-' or '\u2010' or '\u2013') return char.IsLetter(next) && at > 1 && char.IsLetterOrDigit(text[at - 2]);
        if (!IsHanOrKana(before) && !IsHanOrKana(next)) return false;
        return before != Picture && !IsOpening(before) && !IsClosing(next) && !IsLastLetter(text, at);
    }

    // Polish and Russian have many words of one letter, and keep each with the word that follows it.
    static bool EndsInLoneLetter(ReadOnlySpan<char> text) =>
        text is [.., <= LastCyrillic and var last] && char.IsLetter(last) && (text.Length == 1 || IsBlank(text[^2]) || text[^2] == '\n');

    // One character alone makes no last line.
    static bool IsLastLetter(ReadOnlySpan<char> text, int at)
    {
        do at++;
        while (at < text.Length && IsClosing(text[at]));
        return at == text.Length || text[at] == '\n';
    }

    public static bool HasHanOrKana(ReadOnlySpan<char> text)
    {
        foreach (char c in text)
            if (IsHanOrKana(c)) return true;
        return false;
    }

    /// <summary>
    /// Of the places where a line may end, how much this one disturbs a reader: from 0 behind a sentence to 18 inside a word. There is
    /// no dictionary, so words are told by the stops, endings and particles round them.
    /// </summary>
    public static float BreakHarm(ReadOnlySpan<char> text, int at)
    {
        const float Sentence = 0, Clause = 1, Word = 3, LikelyWord = 5, Unknown = 9, Torn = 18;
        char before = text[at - 1], next = text[at];
        if ("。！？".Contains(before)) return Sentence;
        if ("、，：；…".Contains(before)) return Clause;
        if (IsBlank(before) || IsOpening(next) || before == 'を') return Word;
        if (IsHiragana(next))
        {
            bool followsNoun = at > 1 && char.IsLetter(text[at - 2]) && !IsHiragana(text[at - 2]);
            if (followsNoun && "はのにもでと".Contains(before) && !"はのもねよ".Contains(next)) return LikelyWord;
            return IsKatakana(before) || "はがて".Contains(before) ? Unknown : Torn;
        }
        if ("」』”）》".Contains(before)) return Word;
        // These two honour the word after them.
        if (IsHiragana(before)) return before is 'お' or 'ご' ? Torn : Word;
        if (IsKatakana(before) || IsKatakana(next) || char.IsAsciiDigit(before) || "的了着们吧吗呢啦儿子".Contains(next)) return Torn;
        return "的了们".Contains(before) || "就都也还把在是和".Contains(next) ? LikelyWord : Unknown;
    }

    static bool IsKatakana(char c) => c is >= '\u30A1' and <= '\u30FF';

    static bool IsHiragana(char c) => c is >= '\u3041' and <= '\u309F';

    static bool IsOpening(char c) =>
        CharUnicodeInfo.GetUnicodeCategory(c) is UnicodeCategory.OpenPunctuation or UnicodeCategory.InitialQuotePunctuation;

    // Small kana and the long mark lean on the character before them.
    static bool IsClosing(char c) =>
        CharUnicodeInfo.GetUnicodeCategory(c) is UnicodeCategory.ClosePunctuation or UnicodeCategory.FinalQuotePunctuation ||
        "、。，．：；！？…・ー々ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ,.:;!?%".Contains(c);
}
