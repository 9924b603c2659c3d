/*
 * Gives each character of a mixed text a level of 0, 1 or 2, and finds the order in which the
 * pieces of a line stand. Resolve sorts the characters into kinds, takes the paragraph's level
 * from the first letter, then rewrites the same array twice: ResolveNumbers goes first, because
 * ResolveNeutrals needs signs and separators already settled as number or neutral. Reorder works
 * apart from this, on pieces and their levels. Nothing is kept between calls.
 */
namespace Glow;

/// <summary>
/// Mixed directions. Each character of a paragraph gets a level: odd ones run right to left. Explicit embeddings,
/// which the game's texts never use, count as neutral.
/// </summary>
static class Bidi
{
    /// <summary>
    /// The order counts: tests for "&lt;= Arabic" pick out the letters, so these three must stay
    /// first.
    /// </summary>
    enum Kind : byte { Left, Right, Arabic, Number, ArabicNumber, Sign, Separator, Mark, Neutral }

    /// <summary>Fills the levels and answers the paragraph's own level: 1 when its first letter runs right to left.</summary>
    public static int Resolve(ReadOnlySpan<char> text, Span<byte> levels)
    {
        bool mixed = false;
        // Nothing below U+0590 runs right to left, so plain texts need neither the array nor the
        // passes.
        foreach (char c in text) mixed |= c >= 0x590;
        if (!mixed)
        {
            levels.Clear();
            return 0;
        }
        Kind[] kinds = new Kind[text.Length];
        int level = -1;
        for (int i = 0; i < text.Length; i++)
        {
            kinds[i] = KindOf(text, i);
            if (level < 0 && kinds[i] <= Kind.Arabic) level = kinds[i] == Kind.Left ? 0 : 1;
        }
        // Still -1 when there is no letter, as with digits alone: such a paragraph runs left to
        // right.
        level = Math.Max(level, 0);
        ResolveNumbers(kinds, level);
        ResolveNeutrals(kinds, level);
        // Only letters' directions and numbers are left by now. Digits read left to right even
        // among right-to-left letters, hence level 2 within 1.
        for (int i = 0; i < text.Length; i++)
            levels[i] = (byte)(kinds[i] switch
            {
                Kind.Left => level == 0 ? 0 : 2,
                Kind.Right => 1,
                _ => level == 0 && !FollowsRight(kinds, i) && kinds[i] == Kind.Number ? 0 : 2,
            });
        return level;
    }

    /// <summary>
    /// The order in which pieces of one line stand, left to right: from the highest level down, runs of at least that level turn round.
    /// </summary>
    public static void Reorder(Span<int> order, ReadOnlySpan<byte> levels)
    {
        int highest = 0;
        foreach (byte level in levels) highest = Math.Max(highest, level);
        // Levels are looked up through the order, since earlier rounds have moved pieces. With
        // levels 1, 2, 2 the order 0 1 2 becomes 0 2 1, then 1 2 0: the inner run is turned twice
        // and reads forward again.
        for (int level = highest; level > 0; level--)
            for (int start = 0; start < order.Length; start++)
            {
                int end = start;
                while (end < order.Length && levels[order[end]] >= level) end++;
                if (end > start) order[start..end].Reverse();
                start = end;
            }
    }

    static void ResolveNumbers(Kind[] kinds, int level)
    {
        Kind strong = level == 0 ? Kind.Left : Kind.Right, last = strong;
        for (int i = 0; i < kinds.Length; i++)
        {
            var before = i > 0 ? kinds[i - 1] : strong;
            if (kinds[i] == Kind.Mark) kinds[i] = before;
            else if (kinds[i] <= Kind.Arabic) last = kinds[i];
            else if (kinds[i] == Kind.Number && last == Kind.Arabic) kinds[i] = Kind.ArabicNumber;
        }
        for (int i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] == Kind.Arabic) kinds[i] = Kind.Right;
            if (kinds[i] is not (Kind.Sign or Kind.Separator)) continue;
            Kind before = i > 0 ? kinds[i - 1] : Kind.Neutral, after = i + 1 < kinds.Length ? kinds[i + 1] : Kind.Neutral;
            // A separator needs numbers of one kind on both sides, a sign only a plain number on
            // either: "1,5" and "-5" hold together, the comma of "1, 5" turns neutral.
            bool joins = kinds[i] == Kind.Separator
                ? before == after && before is Kind.Number or Kind.ArabicNumber
                : before == Kind.Number || after == Kind.Number;
            kinds[i] = joins ? before == Kind.Neutral ? after : before is Kind.Number or Kind.ArabicNumber ? before : after : Kind.Neutral;
        }
    }

    // Blanks and marks between two directions take theirs when they agree, else the paragraph's.
    static void ResolveNeutrals(Kind[] kinds, int level)
    {
        Kind own = level == 0 ? Kind.Left : Kind.Right, before = own;
        for (int i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] != Kind.Neutral)
            {
                before = kinds[i] == Kind.Left || kinds[i] == Kind.Number && !FollowsRight(kinds, i) ? Kind.Left : Kind.Right;
                continue;
            }
            int end = i;
            while (end < kinds.Length && kinds[end] == Kind.Neutral) end++;
            // Digits side with the text before the blanks, so a blank between Hebrew letters and
            // "12" becomes Right.
            var after = end == kinds.Length ? own
                : kinds[end] == Kind.Left || kinds[end] == Kind.Number && before == Kind.Left ? Kind.Left : Kind.Right;
            Array.Fill(kinds, before == after ? before : own, i, end - i);
            i = end - 1;
        }
    }

    // Plain digits belong to the last letters before them.
    static bool FollowsRight(Kind[] kinds, int at)
    {
        // Blanks already resolved count as letters here.
        for (int i = at; i >= 0; i--)
            if (kinds[i] is Kind.Left or Kind.Right) return kinds[i] == Kind.Right;
        return false;
    }

    static Kind KindOf(ReadOnlySpan<char> text, int at)
    {
        char c = text[at];
        if (c < 0x80)
            return c switch
            {
                >= '0' and <= '9' => Kind.Number,
                >= 'a' and <= 'z' or >= 'A' and <= 'Z' => Kind.Left,
                '+' or '-' or '%' or '$' or '#' => Kind.Sign,
                '.' or ',' or ':' or '/' => Kind.Separator,
                _ => Kind.Neutral,
            };
        // Digits and marks come before the script ranges below, which include them: Hebrew points
        // would otherwise pass for letters, and Arabic digits for neutrals.
        if (c is >= '\u06F0' and <= '\u06F9') return Kind.Number;
        if (c == '\u066A') return Kind.Sign;
        if (c is >= '\u0660' and <= '\u0669' or '\u066B' or '\u066C') return Kind.ArabicNumber;
        if (Scripts.Continues(c)) return Kind.Mark;
        if (c == Scripts.RightToLeft || c is >= '\u0590' and <= '\u05FF' or >= '\u07C0' and <= '\u085F' or >= '\uFB1D' and <= '\uFB4F')
            return Kind.Right;
        if (Scripts.IsArabic(c)) return char.IsLetter(c) ? Kind.Arabic : Kind.Neutral;
        // Both halves of a surrogate pair count as Left, which keeps them on one level.
        return c == '\u200E' || char.IsLetter(c) || char.IsSurrogate(c) ? Kind.Left : Kind.Neutral;
    }
}
