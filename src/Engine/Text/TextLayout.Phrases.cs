using System.Runtime.InteropServices;

namespace Glow;

// Chinese and Japanese have no blanks, so lines that are merely filled end in the middle of words.
public sealed partial class TextLayout
{
    // In the units of LineEnds: one more line is better than a torn word, and worse than a break between two words.
    const float LineHarm = 4, EmptyLineHarm = 4, FewestLines = 1000;

    /// <summary>For each place of the text: the least harm of all lines before it, and where the last of them begins.</summary>
    (float Harm, int Start)[] ways = [];

    /// <summary>Moves the ends of lines that fit to where phrases end. It takes more lines only where there is room for them.</summary>
    void BreakAtPhrases()
    {
        ReadOnlySpan<char> text = CollectionsMarshal.AsSpan(characters);
        bool isWrapped = lines.Count > text.Count('\n') + 1, isWhole = lines.Count > 0 && lines[^1].End == text.Length;
        if (!isWrapped || !isWhole || !Scripts.HasHanOrKana(text)) return;
        int count = FindWays(text, LineHarm);
        if (count > lines.Count && !HasRoomFor(count)) count = FindWays(text, FewestLines);
        if (count == 0 || count > lines.Count && !HasRoomFor(count)) return;

        lines.Clear();
        float widest = 0;
        for (int next = text.Length + 1; next > 0; next = ways[next].Start)
        {
            AddLine(text, ways[next].Start, EndsParagraph(text, next - 1) ? next - 1 : next);
            widest = Math.Max(widest, lines[^1].Width);
        }
        lines.Reverse();
        Size = new(last.Alignment == TextAlignment.Justified ? Size.X : widest, HeightOf(count));
    }

    /// <summary>Answers the number of lines on the best way, or 0 where a word is wider than the place.</summary>
    int FindWays(ReadOnlySpan<char> text, float lineHarm)
    {
        if (ways.Length < text.Length + 2) ways = new (float, int)[text.Length + 16];
        Array.Fill(ways, (float.MaxValue, -1));
        ways[0] = (0, 0);
        float limit = last.Place.X + 0.01f;
        for (int start = 0; start <= text.Length; start++)
        {
            if (ways[start].Start < 0) continue;
            float width = 0;
            for (int end = start; ; width += AdvanceAt(end++))
            {
                if (width > limit && !Scripts.IsBlank(text[end - 1])) break;
                bool isLast = EndsParagraph(text, end);
                if (!isLast && (end == start || lineEnds[end] == LineEnds.Never)) continue;
                float empty = 1 - width / limit;
                float harm = ways[start].Harm + lineHarm + EmptyLineHarm * empty * empty + (isLast ? 0 : lineEnds[end]);
                int next = isLast ? end + 1 : end;
                if (harm < ways[next].Harm) ways[next] = (harm, start);
                if (isLast) break;
            }
        }
        if (ways[text.Length + 1].Start < 0) return 0;
        int count = 0;
        for (int next = text.Length + 1; next > 0; next = ways[next].Start) count++;
        return count;
    }

    static bool EndsParagraph(ReadOnlySpan<char> text, int at) => at == text.Length || text[at] == '\n';

    bool HasRoomFor(int count) =>
        (last.MaxLines <= 0 || count <= last.MaxLines) && (last.Place.Y <= 0 || HeightOf(count) <= last.Place.Y + 0.01f);

    float HeightOf(int count) => count * LineStep - last.LineSpacing * Shrink;
}
