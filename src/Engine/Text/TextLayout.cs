using System.Numerics;
using System.Runtime.InteropServices;
using HarfBuzzSharp;

namespace Glow;

/// <summary>
/// Moves glyphs in place: four corners for each (bottom left, top left, top right, bottom right), x from 0 to the print
/// width, y from 0 at the top down to minus the print height.
/// </summary>
public delegate void GlyphDeformation(Span<Vector2> corners, Vector2 printSize);

/// <summary>
/// A text laid out once and drawn many times. Give it the text and its place whenever you like: it works only when
/// something has changed. Needs no window.
/// </summary>
public sealed partial class TextLayout
{
    const float LoweredScale = 0.7f, LoweredDrop = 0.15f, SmallestShrink = 0.1f;

    [ThreadStatic] static HarfBuzzSharp.Buffer? spare;

    readonly List<char> source = [];
    readonly Stack<short> openColors = [];

    // The text without markup, and what markup says of each character.
    readonly List<char> characters = [];
    readonly List<Mark> marks = [];
    readonly List<Color> colors = [];
    readonly List<Sprite> pictures = [];

    readonly List<Run> runs = [];
    readonly List<ShapedGlyph> shaped = [];
    byte[] levels = [];
    float[] advances = [];
    /// <summary>What it costs to end a line before each character, as <see cref="LineEnds"/> has it.</summary>
    float[] lineEnds = [];

    readonly List<Row> lines = [];
    readonly List<Glyph> glyphs = [];
    Vector2[] corners = [];
    bool isBent;

    Inputs last;
    TextStyle style = null!;
    FontFace face = null!;
    float size;

    /// <summary>The printed size, after shrinking and cutting.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>Below 1 when the text was shrunk.</summary>
    public float Shrink { get; private set; } = 1;

    /// <summary>The direction of the first paragraph.</summary>
    public bool IsRightToLeft => runs.Count > 0 && runs[0].Paragraph == 1;

    public int LineCount => lines.Count;

    /// <summary>Whether a line ends inside a word, or between a number and what it counts.</summary>
    public bool IsTorn => lines.Exists(line =>
        line.End < characters.Count && characters[line.End] != '\n' && lineEnds[line.End] >= LineEnds.Torn);
    public int GlyphCount => glyphs.Count;

    /// <summary>Shows only so many of the glyphs, for texts that write themselves; -1 shows all.</summary>
    public int VisibleGlyphs { get; set; } = -1;

    /// <summary>Called after each layout.</summary>
    public GlyphDeformation? Deformation { get; set { if (field != value) (field, last) = (value, default); } }

    /// <summary>The natural size of a text, at most so wide.</summary>
    public static Vector2 Measure(string text, TextStyle style, float maxWidth = 0)
    {
        var layout = new TextLayout();
        layout.Update(text, style, new(maxWidth, 0), TextOverflow.GrowHeight);
        return layout.Size;
    }

    /// <param name="place">The room for the text; 0 in a direction means no limit.</param>
    public void Update(ReadOnlySpan<char> text, TextStyle style, Vector2 place = default,
        TextOverflow overflow = TextOverflow.Shrink, int maxLines = 0)
    {
        this.style = style;
        if (overflow == TextOverflow.Grow) place = default;
        if (overflow == TextOverflow.GrowHeight) place.Y = 0;
        var font = style.Font ?? Font.Default;
        var now = new Inputs(
            font, Font.ChangeCount, style.Size, style.Alignment, style.LetterSpacing, style.LineSpacing, style.Symbols, style.Markup,
            place, overflow, maxLines);
        bool sameText = text.SequenceEqual(CollectionsMarshal.AsSpan(source));
        if (sameText && now == last) return;
        sameText &= (last.FontChanges, last.Markup, last.Symbols) == (now.FontChanges, now.Markup, now.Symbols) && last.Font == font;
        last = now;
        face = font.Face;
        if (!sameText)
        {
            Parse(text, font);
            ShapeAll(font);
        }
        FitLines();
        BreakAtPhrases();
        PlaceGlyphs();
        Bend();
        ForgetCells();
    }

    /// <summary>The text shown in a line, without markup.</summary>
    public string Line(int index) => new(CollectionsMarshal.AsSpan(characters)[lines[index].Start..lines[index].End]);

    /// <summary>The caret before the character at this place of the text without markup: x, and the top of its line.</summary>
    public Vector2 CaretAt(int index)
    {
        int row = Math.Max(0, lines.FindLastIndex(line => line.Start <= index));
        if (lines.Count == 0) return default;
        return new(CaretX(lines[row], index), -row * LineStep);
    }

    /// <summary>The place in the text nearest to a point.</summary>
    public int IndexAt(Vector2 point)
    {
        if (lines.Count == 0) return 0;
        var line = lines[Math.Clamp((int)(-point.Y / LineStep), 0, lines.Count - 1)];
        int nearest = line.Start;
        float least = float.MaxValue;
        var text = CollectionsMarshal.AsSpan(characters)[..line.End];
        for (int i = line.Start; ; i = Letters.EndOf(text, i))
        {
            float distance = MathF.Abs(CaretX(line, i) - point.X);
            if (distance <= least) (nearest, least) = (i, distance);
            if (i == line.End) return nearest;
        }
    }

    // At the edge where reading enters the character; behind the line's last one, where it leaves that.
    float CaretX(in Row line, int index)
    {
        float x = line.X + Indent;
        // Blanks at the end take no room in the print, but who types one wants to see the caret move.
        if (index > line.ContentEnd)
        {
            float blanks = 0;
            for (int i = line.ContentEnd; i < Math.Min(index, line.End); i++) blanks += AdvanceAt(i);
            return IsRightToLeft ? x - blanks : x + line.Width + blanks;
        }
        if (line.ContentEnd == line.Start) return x;
        int at = Math.Clamp(index, line.Start, line.ContentEnd - 1);
        // Two characters stand in reverse when the lowest level from one to the other is odd.
        for (int i = at - 1, level = levels[at]; i >= line.Start; i--)
            if ((level = Math.Min(level, levels[i])) % 2 == 0) x += AdvanceAt(i);
        for (int i = at + 1, level = levels[at]; i < line.ContentEnd; i++)
            if ((level = Math.Min(level, levels[i])) % 2 == 1) x += AdvanceAt(i);
        bool isBehind = index > at, runsLeft = levels[at] % 2 == 1;
        return isBehind == runsLeft ? x : x + AdvanceAt(at);
    }

    float LineHeight => (face.Ascent + face.Descent) * size;
    float LineStep => LineHeight + last.LineSpacing * Shrink;

    // A set alignment moves the whole print within its place; inside the print the lines are aligned already.
    float Indent => last.Place.X > Size.X ? (last.Place.X - Size.X) * Aligned(IsRightToLeft) : 0;

    float Aligned(bool isRightToLeft) => last.Alignment switch
    {
        TextAlignment.Center => 0.5f,
        TextAlignment.Right => 1,
        TextAlignment.Automatic => isRightToLeft ? 1 : 0,
        _ => 0,
    };

    void Parse(ReadOnlySpan<char> text, Font font)
    {
        source.Clear();
        source.AddRange(text);
        characters.Clear();
        marks.Clear();
        colors.Clear();
        pictures.Clear();
        openColors.Clear();
        bool isLowered = false, isLatin = false;
        var writing = Font.Writing;
        for (int i = 0; i < text.Length;)
        {
            short color = openColors.Count > 0 ? openColors.Peek() : (short)-1;
            if (last.Symbols != SymbolStyle.None && font.SymbolAt(text[i..]) is { } symbol)
            {
                characters.Add(Scripts.Picture);
                marks.Add(new(color, (short)pictures.Count, isLowered));
                pictures.Add(symbol.Sprite);
                i += symbol.Length;
                continue;
            }
            int length = last.Markup ? Glow.Markup.Read(text[i..], out var tag, out var value) : MarkupOff(out tag, out value);
            if (length == 0)
            {
                if (text[i] != '\r')
                {
                    characters.Add(writing.Digit(text[i], ref isLatin));
                    marks.Add(new(color, -1, isLowered));
                }
                i++;
                continue;
            }
            i += length;
            if (tag == Glow.Markup.Tag.Color)
            {
                openColors.Push((short)colors.Count);
                colors.Add(value);
            }
            else if (tag == Glow.Markup.Tag.EndColor) openColors.TryPop(out _);
            else isLowered = tag == Glow.Markup.Tag.Lower;
        }
    }

    static int MarkupOff(out Markup.Tag tag, out Color color)
    {
        (tag, color) = (default, default);
        return 0;
    }

    // The whole text is shaped once, in logical order and font units; lines then pick their glyphs.
    void ShapeAll(Font font)
    {
        runs.Clear();
        shaped.Clear();
        ReadOnlySpan<char> text = CollectionsMarshal.AsSpan(characters);
        if (levels.Length < text.Length)
            (levels, advances, lineEnds) = (new byte[text.Length + 16], new float[text.Length + 16], new float[text.Length + 16]);
        Array.Clear(advances);
        LineEnds.Rate(text, Font.Writing.Words, lineEnds);
        for (int start = 0; start < text.Length;)
        {
            int end = text[start..].IndexOf('\n');
            end = end < 0 ? text.Length : start + end;
            int paragraph = Bidi.Resolve(text[start..end], levels.AsSpan(start, end - start));
            if (end < text.Length) levels[end] = (byte)paragraph;
            ShapeParagraph(font, text, start, end, paragraph);
            start = end + 1;
        }
    }

    void ShapeParagraph(Font font, ReadOnlySpan<char> text, int start, int end, int paragraph)
    {
        var current = font.Face;
        int from = start;
        for (int i = start; i < end; i++)
        {
            bool isPair = i + 1 < end && char.IsSurrogatePair(text[i], text[i + 1]);
            int character = isPair ? char.ConvertToUtf32(text[i], text[i + 1]) : text[i];
            bool isPicture = character == Scripts.Picture && marks[i].Picture >= 0;
            // Marks, joiners and the second half of a pair stay with the letter before them.
            var wanted = isPicture ? font.Face :
                Scripts.Continues(character) || char.IsLowSurrogate(text[i]) ? current : font.FaceFor(character);
            bool isAlike = i == from
                || wanted == current && levels[i] == levels[i - 1]
                && !isPicture && marks[i - 1].Picture < 0 && marks[i].IsLowered == marks[i - 1].IsLowered;
            if (!isAlike)
            {
                ShapeRun(text, from, i, current, paragraph);
                from = i;
            }
            current = wanted;
        }
        if (from < end) ShapeRun(text, from, end, current, paragraph);
    }

    void ShapeRun(ReadOnlySpan<char> text, int start, int end, FontFace shaper, int paragraph)
    {
        int first = shaped.Count;
        float scale = marks[start].IsLowered ? LoweredScale : 1;
        if (marks[start].Picture >= 0)
        {
            var sprite = pictures[marks[start].Picture];
            float width = (face.Ascent + face.Descent) * sprite.Size.X / sprite.Size.Y * scale;
            shaped.Add(new(0, start, default, width));
            advances[start] = width;
        }
        else
        {
            var buffer = spare ??= new();
            buffer.ClearContents();
            buffer.AddUtf16(text, start, end - start);
            buffer.Direction = levels[start] % 2 == 0 ? Direction.LeftToRight : Direction.RightToLeft;
            buffer.GuessSegmentProperties();
            shaper.Shape(buffer);
            var infos = buffer.GetGlyphInfoSpan();
            var positions = buffer.GetGlyphPositionSpan();
            float unit = scale / shaper.UnitsPerEm;
            for (int i = 0; i < infos.Length; i++)
            {
                int character = (int)infos[i].Cluster;
                float advance = positions[i].XAdvance * unit;
                shaped.Add(
                    new((ushort)infos[i].Codepoint, character, new Vector2(positions[i].XOffset, positions[i].YOffset) * unit, advance));
                advances[character] += advance;
            }
        }
        runs.Add(new(start, end, first, shaped.Count, shaper, levels[start], paragraph, scale));
    }

    void FitLines()
    {
        var place = last.Place;
        bool canShrink = last.Overflow == TextOverflow.Shrink && (place.X > 0 || place.Y > 0);
        SetScale(1);
        if (!BreakLines() && canShrink) ShrinkToFit();
        if (lines.Count > 1 && place.X > 0 && (last.Alignment == TextAlignment.Center || EndsInLoneWord())) EvenOutLines();
    }

    bool EndsInLoneWord()
    {
        var line = lines[^1];
        bool isWrapped = line.Start == lines[^2].End && last.Alignment != TextAlignment.Justified;
        return isWrapped && line.Width < Size.X / 2 && BlanksIn(line) == 0;
    }

    void ShrinkToFit()
    {
        // The largest scale at which all fits and no word is torn.
        float fits = SmallestShrink, tooLarge = 1;
        for (int i = 0; i < 10; i++)
        {
            SetScale((fits + tooLarge) / 2);
            if (BreakLines()) fits = Shrink;
            else tooLarge = Shrink;
        }
        SetScale(fits);
        BreakLines();
    }

    // The narrowest place that takes no more lines: no word is left alone below a full one.
    void EvenOutLines()
    {
        if (!BreakLines()) return;
        int count = lines.Count;
        float fits = Size.X, tooNarrow = fits / 2;
        for (int i = 0; i < 6; i++)
        {
            float tried = (fits + tooNarrow) / 2;
            if (BreakLines(tried) && lines.Count == count) fits = tried;
            else tooNarrow = tried;
        }
        BreakLines(fits);
    }

    void SetScale(float scale) => (Shrink, size) = (scale, last.Size * scale);

    /// <summary>Answers whether the whole text fits its place with all words whole.</summary>
    bool BreakLines() => BreakLines(last.Place.X);

    bool BreakLines(float placeWidth)
    {
        float limit = placeWidth > 0 ? placeWidth + 0.01f : float.MaxValue;
        bool fits = FillLines(limit, LineEnds.Torn) & HasRoomFor(lines.Count);
        float room = last.Place.Y > 0 ? last.Place.Y + 0.01f : float.MaxValue;
        int most = last.MaxLines > 0 ? last.MaxLines : int.MaxValue;
        if (last.Overflow == TextOverflow.Cut) most = Math.Min(most, Math.Max(1, (int)((room + last.LineSpacing) / LineStep)));
        bool canShrinkMore = last.Overflow == TextOverflow.Shrink && Shrink > SmallestShrink;
        if (lines.Count > most && !canShrinkMore)
        {
            // A torn word is better than a lost one.
            FillLines(limit, LineEnds.Never);
            if (lines.Count > most) lines.RemoveRange(most, lines.Count - most);
        }

        float widest = 0;
        foreach (var line in lines)
        {
            widest = Math.Max(widest, line.Width);
            fits &= line.Width <= limit;
        }
        if (last.Alignment == TextAlignment.Justified && lines.Count > 1 && last.Place.X > 0) widest = last.Place.X;
        Size = lines.Count == 0 ? default : new(widest, HeightOf(lines.Count));
        return fits;
    }

    /// <summary>Answers whether all lines end where it costs less than that.</summary>
    bool FillLines(float limit, float harm)
    {
        lines.Clear();
        ReadOnlySpan<char> text = CollectionsMarshal.AsSpan(characters);
        bool fits = true;
        for (int start = 0; start <= text.Length && text.Length > 0;)
        {
            int paragraphEnd = text[start..].IndexOf('\n');
            paragraphEnd = paragraphEnd < 0 ? text.Length : start + paragraphEnd;
            int from = start, lastBreak = -1;
            float width = 0;
            for (int i = from; i < paragraphEnd; i++)
            {
                if (i > from && lineEnds[i] < harm) lastBreak = i;
                width += AdvanceAt(i);
                if (width <= limit || Scripts.IsBlank(text[i]) || i == from) continue;
                int end = lastBreak > from ? lastBreak : ClusterStart(text, from, i);
                fits &= lastBreak > from;
                AddLine(text, from, end);
                from = end;
                lastBreak = -1;
                width = 0;
                i = end - 1;
            }
            AddLine(text, from, paragraphEnd);
            start = paragraphEnd + 1;
        }
        return fits;
    }

    // Blanks at the end of a line take no room.
    void AddLine(ReadOnlySpan<char> text, int start, int end)
    {
        int contentEnd = end;
        while (contentEnd > start && Scripts.IsBlank(text[contentEnd - 1])) contentEnd--;
        float width = 0;
        for (int i = start; i < contentEnd; i++) width += AdvanceAt(i);
        if (contentEnd > start) width -= last.LetterSpacing * Shrink;
        lines.Add(new(start, end, contentEnd, Math.Max(0, width), 0));
    }

    static int ClusterStart(ReadOnlySpan<char> text, int from, int at)
    {
        while (at > from + 1 && (char.IsLowSurrogate(text[at]) || Scripts.Continues(text[at]))) at--;
        return Math.Max(at, from + 1);
    }

    float AdvanceAt(int character) => advances[character] == 0 ? 0 : advances[character] * size + last.LetterSpacing * Shrink;

    void PlaceGlyphs()
    {
        glyphs.Clear();
        var order = runs.Count <= 64 ? stackalloc int[64] : new int[runs.Count];
        var runLevels = runs.Count <= 64 ? stackalloc byte[64] : new byte[runs.Count];
        for (int i = 0; i < runs.Count; i++) runLevels[i] = (byte)runs[i].Level;
        for (int row = 0; row < lines.Count; row++)
        {
            var line = lines[row];
            int count = 0, paragraph = 0;
            for (int i = 0; i < runs.Count; i++)
                if (runs[i].Start < line.ContentEnd && runs[i].End > line.Start)
                {
                    order[count++] = i;
                    paragraph = runs[i].Paragraph;
                }
            Bidi.Reorder(order[..count], runLevels);
            bool justify = last.Alignment == TextAlignment.Justified && row + 1 < lines.Count
                && lines[row + 1].Start == line.End && last.Place.X > 0;
            float stretch = justify ? (Size.X - line.Width) / Math.Max(1, BlanksIn(line)) : 0;
            // Lines that run from the right are flush there, also in a text that stands at the left of its place.
            float aligned = paragraph == 1 && last.Alignment == TextAlignment.Left ? 1 : Aligned(paragraph == 1);
            float x = (Size.X - line.Width) * (justify ? 0 : aligned), baseline = -row * LineStep - face.Ascent * size;
            lines[row] = line with { X = x };
            foreach (int index in order[..count]) PlaceRun(runs[index], line, ref x, baseline, stretch);
        }
        // A text that writes itself does so in the order of reading.
        if (runs.Exists(static run => run.Level > 0)) glyphs.Sort(static (a, b) => a.Character - b.Character);
    }

    void PlaceRun(in Run run, in Row line, ref float x, float baseline, float stretch)
    {
        float drop = run.Scale == 1 ? 0 : LoweredDrop * size;
        for (int i = run.FirstGlyph; i < run.EndGlyph; i++)
        {
            var glyph = shaped[i];
            if (glyph.Character < line.Start || glyph.Character >= line.ContentEnd) continue;
            char character = characters[glyph.Character];
            float advance = glyph.Advance * size;
            var mark = marks[glyph.Character];
            if (mark.Picture >= 0)
            {
                float height = (face.Ascent + face.Descent) * size * run.Scale;
                Vector2 corner = new(x, baseline - face.Descent * size - drop);
                glyphs.Add(new(null, 0, corner, new(advance, height), size, mark.Color, mark.Picture, glyph.Character, baseline));
            }
            else if (!char.IsWhiteSpace(character) && !char.IsControl(character))
            {
                var place = new Vector2(x, baseline - drop) + glyph.Offset * size;
                glyphs.Add(new(run.Face, glyph.Id, place, new(advance, LineHeight), size * run.Scale,
                    mark.Color, -1, glyph.Character, baseline));
            }
            x += advance;
            if (glyph.Advance != 0) x += last.LetterSpacing * Shrink;
            if (Scripts.IsBlank(character)) x += stretch;
        }
    }

    int BlanksIn(in Row line)
    {
        int blanks = 0;
        for (int i = line.Start; i < line.ContentEnd; i++)
            if (Scripts.IsBlank(characters[i])) blanks++;
        return blanks;
    }

    void Bend()
    {
        isBent = Deformation != null && glyphs.Count > 0;
        if (!isBent) return;
        if (corners.Length < glyphs.Count * 4) corners = new Vector2[glyphs.Count * 4];
        for (int i = 0; i < glyphs.Count; i++)
        {
            var box = Box(glyphs[i]);
            var own = corners.AsSpan(i * 4, 4);
            (own[0], own[1], own[2], own[3]) = (new(box.X, box.Y), new(box.X, box.Top), new(box.Right, box.Top), new(box.Right, box.Y));
        }
        Deformation!(corners.AsSpan(0, glyphs.Count * 4), Size);
    }

    // The part of the line that belongs to the glyph.
    Rect Box(in Glyph glyph) => glyph.Face == null
        ? new(glyph.Place.X, glyph.Place.Y, glyph.Box.X, glyph.Box.Y)
        : new(glyph.Place.X, glyph.Baseline - face.Descent * size, Math.Max(glyph.Box.X, 0.01f), glyph.Box.Y);

    readonly record struct Inputs(Font Font, int FontChanges, float Size, TextAlignment Alignment, float LetterSpacing, float LineSpacing,
        SymbolStyle Symbols, bool Markup, Vector2 Place, TextOverflow Overflow, int MaxLines);

    /// <summary>What markup says of a character: places in the lists of colours and pictures, or -1.</summary>
    readonly record struct Mark(short Color, short Picture, bool IsLowered);

    /// <summary>Characters of one face and direction.</summary>
    readonly record struct Run(int Start, int End, int FirstGlyph, int EndGlyph, FontFace Face, int Level, int Paragraph, float Scale);

    /// <summary>Measures are parts of the type size.</summary>
    readonly record struct ShapedGlyph(ushort Id, int Character, Vector2 Offset, float Advance);

    readonly record struct Row(int Start, int End, int ContentEnd, float Width, float X);

    /// <param name="Face">Null for a picture.</param>
    /// <param name="Place">On the baseline; a picture's lower left corner.</param>
    readonly record struct Glyph(FontFace? Face, ushort Id, Vector2 Place, Vector2 Box, float Size,
        short Color, short Picture, int Character, float Baseline);
}
