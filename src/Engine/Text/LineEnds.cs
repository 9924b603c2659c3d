using System.Globalization;

namespace Glow;

/// <summary>Where the lines of a text may end, and how much each place disturbs a reader.</summary>
static class LineEnds
{
    /// <summary>From here on only where there is no other way: inside a word, or before a particle.</summary>
    public const float Torn = 100;

    public const float Never = float.MaxValue;

    const float Sentence = 0, Clause = 1, Word = 5, LikelyWord = 8, Unknown = 12, Bound = 18;
    const char LastCyrillic = '\u04FF', FixedBlank = '\u00A0';

    /// <summary>Fills in what it costs to end a line before each character but the first.</summary>
    /// <param name="words">Without it, each Han character counts as a word.</param>
    public static void Rate(ReadOnlySpan<char> text, WordList? words, Span<float> harms)
    {
        int known = 0;
        for (int start = 0, length; start < text.Length; start += length)
        {
            int last = known;
            known = words == null || IsEnding(text, start) ? 0 : words.LengthAt(text[start..]);
            length = Math.Max(1, known);
            // Two single characters may be a word that is not listed, unless both are.
            bool partsWords = words == null || Math.Max(known, last) > 1 || known + last == 2;
            if (start > 0) harms[start] = Harm(text, start) ?? HarmBetween(text, start, known, partsWords);
            for (int inside = start + 1; inside < start + length; inside++) harms[inside] = Harm(text, inside) is Never ? Never : Torn;
        }
    }

    /// <summary>Null between two letters of a script without blanks.</summary>
    static float? Harm(ReadOnlySpan<char> text, int at)
    {
        char before = text[at - 1], next = text[at];
        if (Scripts.IsBlank(next) || Scripts.Continues(next) || char.IsLowSurrogate(next)) return Never;
        if (Scripts.IsBlank(before))
            return BelongsToNext(text[..(at - 1)], next) || BelongsToLast(text[at..]) ? Never : Word;
        if (before is '-' or '\u2010' or '\u2013')
            return at > 1 && char.IsLetterOrDigit(text[at - 2]) && IsLongPart(text[at..]) ? Word : Never;
        if (!Scripts.IsHanOrKana(before) && !Scripts.IsHanOrKana(next)) return Never;
        if (before is Scripts.Picture or FixedBlank || IsOpening(before) || IsClosing(next) || IsLastLetter(text, at)) return Never;
        if ("。！？".Contains(before)) return Sentence;
        if ("、，：；…".Contains(before)) return Clause;
        return IsOpening(next) ? Word : null;
    }

    /// <param name="length">Of the listed word that begins here, or 0.</param>
    /// <param name="partsWords">Both sides are known to be words.</param>
    static float HarmBetween(ReadOnlySpan<char> text, int at, int length, bool partsWords)
    {
        char before = text[at - 1], next = text[at];
        if (char.IsDigit(before)) return Torn;
        // お and ご honour the word after them.
        if (before is 'お' or 'ご' || IsWithinCompound(text, at)) return Torn;
        // Japanese writes particles and endings in hiragana, and few words.
        if (IsHiragana(next)) return length > 0 ? Word : Torn;
        if ("」』”）》".Contains(before)) return Word;
        // この and その point at the word after them.
        if (IsHiragana(before)) return text[..at] is [.., 'こ' or 'そ' or 'あ' or 'ど', 'の'] ? Bound : Word;
        if (IsKatakana(before) || IsKatakana(next) || !partsWords) return Torn;
        if (length < 2 && "的了着过们吗呢吧啊呀啦儿子地得么里".Contains(next)) return Torn;
        const string Openers = "就都也还把在是和再";
        return Openers.Contains(before) ? Bound : "的了们".Contains(before) || Openers.Contains(next) ? LikelyWord : Unknown;
    }

    // Not the "то" of a Russian "кто-то", nor the "neuf" of "trente-neuf".
    static bool IsLongPart(ReadOnlySpan<char> text)
    {
        int letters = 0;
        while (letters < text.Length && char.IsLetter(text[letters])) letters++;
        return letters > 4;
    }

    // A number stays with what it counts, unless a fixed blank ties it to the word before it, as in "Level 5". Polish and Russian
    // have many words of one letter, and keep each with the word that follows.
    static bool BelongsToNext(ReadOnlySpan<char> text, char next)
    {
        if (text is [.., Scripts.Picture]) return char.IsDigit(next);
        if (text is [.., '×' or '«'] || IsNumeral(text[(text.LastIndexOfAny(' ', '\n') + 1)..])) return true;
        int start = text.Length;
        while (start > 0 && (char.IsDigit(text[start - 1]) || IsWithinNumber(text, start - 1))) start--;
        if (start < text.Length) return start == 0 || text[start - 1] != FixedBlank && !char.IsLetter(text[start - 1]);
        return text is [.., <= LastCyrillic and var last] && char.IsLetter(last)
            && (text.Length == 1 || Scripts.IsBlank(text[^2]) || text[^2] == '\n');
    }

    // Korean and Persian mostly count in words. Persian's نه is left out: it is "no" more often than nine.
    static bool IsNumeral(ReadOnlySpan<char> word) => word
        is "한" or "두" or "세" or "네" or "다섯" or "여섯" or "일곱" or "여덟" or "아홉" or "열"
        or "دو" or "سه" or "چهار" or "پنج" or "شش" or "هفت" or "هشت" or "ده";

    // A number that counts nothing stays with the word before it: "in level 5." So do a dash, the signs that French sets apart, and the
    // Persian mark of an object.
    static bool BelongsToLast(ReadOnlySpan<char> text)
    {
        if ("—–!?:;»%".Contains(text[0]) || text is ['ر', 'ا'] or ['ر', 'ا', ' ', ..]) return true;
        int end = 0;
        while (end < text.Length && (char.IsDigit(text[end]) || IsWithinNumber(text, end))) end++;
        return end > 0 && (end == text.Length || text[end] == '\n' || char.IsPunctuation(text[end]));
    }

    static bool IsWithinNumber(ReadOnlySpan<char> text, int at) =>
        at > 0 && at + 1 < text.Length && char.IsDigit(text[at - 1]) && char.IsDigit(text[at + 1]) && !char.IsLetter(text[at]);

    // Behind a Han character, what looks like a word in hiragana is the ending of a verb.
    static bool IsEnding(ReadOnlySpan<char> text, int at) => at > 0 && IsHiragana(text[at]) && IsHan(text[at - 1]);

    // 入り口, 入れかえる: the stem of a verb and a second word.
    static bool IsWithinCompound(ReadOnlySpan<char> text, int at) =>
        at > 1 && (IsHan(text[at]) || IsHiragana(text[at])) && IsHan(text[at - 2]) && "りきちぎびみけせげべめれえ".Contains(text[at - 1]);

    // One character alone makes no last line.
    static bool IsLastLetter(ReadOnlySpan<char> text, int at)
    {
        do at++;
        while (at < text.Length && IsClosing(text[at]));
        return at == text.Length || text[at] == '\n';
    }

    static bool IsHan(char c) => c is '々' or >= '\u3400' and <= '\u9FFF';

    static bool IsKatakana(char c) => c is >= '\u30A1' and <= '\u30FF';

    static bool IsHiragana(char c) => c is >= '\u3041' and <= '\u309F';

    static bool IsOpening(char c) =>
        CharUnicodeInfo.GetUnicodeCategory(c) is UnicodeCategory.OpenPunctuation or UnicodeCategory.InitialQuotePunctuation;

    // Small kana and the long mark lean on the character before them.
    static bool IsClosing(char c) =>
        CharUnicodeInfo.GetUnicodeCategory(c) is UnicodeCategory.ClosePunctuation or UnicodeCategory.FinalQuotePunctuation ||
        "、。，．：；！？…・ー々ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ,.:;!?%".Contains(c);
}
