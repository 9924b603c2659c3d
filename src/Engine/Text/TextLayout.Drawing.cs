using System.Numerics;

namespace Glow;

public sealed partial class TextLayout
{
    // Letters up to this size are drawn in quarters of a pixel, so that their gaps stay even.
    const float FineSize = 48;
    // Larger ones are stretched: few texts ever are, and their letters would fill a page each.
    const float MostPixels = 256;

    static readonly Vector2[] four = [new(1, 1), new(1, -1), new(-1, 1), new(-1, -1)];
    static readonly Vector2[] eight =
        [new(1, 0), new(-1, 0), new(0, 1), new(0, -1), new(0.7f, 0.7f), new(0.7f, -0.7f), new(-0.7f, 0.7f), new(-0.7f, -0.7f)];
    static readonly Vector2[] one = [new(1, -1)];

    GlyphAtlas.Cell?[] letters = [], outlines = [];
    int generation = -1;
    float pixelsPerUnit, lastPixelsPerUnit, outlineWidth;
    Vector2 lastOrigin;

    /// <param name="topLeft">Of the place given to <see cref="Update"/>, in the canvas' local units, y upward.</param>
    /// <param name="tint">Multiplies with all colours of the text, its alpha with all alphas.</param>
    public void Draw(Canvas2D canvas, Vector2 topLeft, Color tint)
    {
        int count = VisibleGlyphs < 0 ? glyphs.Count : Math.Min(VisibleGlyphs, glyphs.Count);
        if (count == 0 || tint.A <= 0) return;
        topLeft.X += Indent;
        ChooseSize(canvas.PixelScale);
        if (pixelsPerUnit <= 0) return;
        bool isSharp = Settle(canvas, ref topLeft);

        // Faded letters would show the outline beneath them, so the whole text is faded as one picture.
        bool isFaded = tint.A < 0.99f && style.Effect != TextEffect.None;
        if (isFaded)
        {
            float margin = size * 0.5f;
            canvas.PushLayer(tint.A, 0, new(topLeft.X - margin, topLeft.Y - Size.Y - margin, Size.X + margin * 2, Size.Y + margin * 2));
            tint = tint.WithAlpha(1);
        }
        bool isFine = isSharp && style.Effect == TextEffect.None && size * pixelsPerUnit <= FineSize;
        Color top = style.EffectTop * tint, bottom = style.EffectBottom * tint;
        if (style.Effect == TextEffect.Round)
        {
            float width = style.OutlineWidth * size;
            if (width != outlineWidth) (outlineWidth, generation) = (width, -1);
            Fetch(isFine, true);
            AddAll(canvas, outlines, count, topLeft - new Vector2(0, style.ShadowDrop * size), top, bottom, false, false);
            AddAll(canvas, outlines, count, topLeft, top, bottom, false, false);
        }
        else
        {
            Fetch(isFine, false);
            var copies = style.Effect switch
            {
                TextEffect.Shadow => one,
                TextEffect.Outline4 => four,
                TextEffect.Outline8 => eight,
                _ => [],
            };
            foreach (var copy in copies)
                AddAll(canvas, letters, count, topLeft + copy * style.EffectDistance * Shrink, top, bottom, false, false);
        }
        AddAll(canvas, letters, count, topLeft, style.GradientTop * style.Color * tint,
            style.GradientBottom * style.Color * tint, true, isFine);
        if (pictures.Count > 0) DrawPictures(canvas, count, topLeft, tint);
        if (isFaded) canvas.PopLayer();
    }

    void ForgetCells() => generation = -1;

    // A text that grows or shrinks keeps its letters until it rests; drawing them anew for every frame would cost far more.
    void ChooseSize(float wanted)
    {
        wanted = Math.Min(wanted, MostPixels / size);
        float ratio = wanted / pixelsPerUnit;
        if (pixelsPerUnit == 0 || (wanted == lastPixelsPerUnit ? ratio != 1 : ratio is > 2 or < 0.4f))
            (pixelsPerUnit, generation) = (wanted, -1);
        lastPixelsPerUnit = wanted;
    }

    /// <summary>Puts a resting text on whole pixels.</summary>
    bool Settle(Canvas2D canvas, ref Vector2 topLeft)
    {
        var m = canvas.Transform;
        if (m.M12 != 0 || m.M21 != 0 || m.M11 <= 0 || m.M22 >= 0 || isBent || lastPixelsPerUnit != pixelsPerUnit) return false;
        Vector2 origin = Vector2.Transform(topLeft - new Vector2(0, face.Ascent * size), m);
        bool rests = Vector2.DistanceSquared(origin, lastOrigin) < 1e-4f || lastOrigin == default;
        lastOrigin = origin;
        if (!rests) return false;
        topLeft += new Vector2((MathF.Round(origin.X) - origin.X) / m.M11, (MathF.Round(origin.Y) - origin.Y) / m.M22);
        return true;
    }

    void Fetch(bool isFine, bool withOutlines)
    {
        var atlas = GlyphAtlas.Current;
        int wanted = atlas.Generation * 4 + (isFine ? 1 : 0) + (withOutlines ? 2 : 0);
        if (generation == wanted) return;
        if (letters.Length < glyphs.Count)
        {
            letters = new GlyphAtlas.Cell?[glyphs.Count];
            outlines = new GlyphAtlas.Cell?[glyphs.Count];
        }
        for (int i = 0; i < glyphs.Count; i++)
        {
            var glyph = glyphs[i];
            if (glyph.Face == null)
            {
                letters[i] = outlines[i] = null;
                continue;
            }
            float pixels = glyph.Size * pixelsPerUnit;
            letters[i] = atlas.Get(glyph.Face, glyph.Id, pixels, 0, isFine ? Quarter(glyph.Place.X * pixelsPerUnit) : 0);
            if (withOutlines) outlines[i] = atlas.Get(glyph.Face, glyph.Id, pixels, outlineWidth * pixelsPerUnit, 0);
        }
        // The pages may have been emptied on the way; then the next picture fetches all again.
        generation = wanted;
    }

    static int Quarter(float x) => (int)MathF.Round((x - MathF.Floor(x)) * 4) & 3;

    unsafe void AddAll(Canvas2D canvas, GlyphAtlas.Cell?[] cells, int count, Vector2 origin,
        Color top, Color bottom, bool isLetter, bool isFine)
    {
        var place = stackalloc Vector2[4];
        uint* tones = stackalloc uint[4];
        float unit = 1 / pixelsPerUnit;
        bool isPlain = top == bottom;
        tones[0] = tones[1] = tones[2] = tones[3] = (uint)top.Packed;
        for (int i = 0; i < count; i++)
        {
            if (cells[i] is not { } cell) continue;
            var glyph = glyphs[i];
            float x = glyph.Place.X;
            // The quarter is in the picture of the letter, the quad stands on whole pixels.
            if (isFine) x = MathF.Floor(MathF.Round(x * pixelsPerUnit * 4) / 4) * unit;
            float left = x + cell.Corner.X * unit, low = glyph.Place.Y + cell.Corner.Y * unit;
            float right = left + cell.Pixels.Width * unit, high = low + cell.Pixels.Height * unit;
            (place[0], place[1], place[2], place[3]) = (new(left, low), new(left, high), new(right, high), new(right, low));
            if (!isPlain || glyph.Color >= 0)
            {
                Color upper = top, lower = bottom;
                if (isLetter && glyph.Color >= 0) (upper, lower) = (Marked(upper, glyph.Color), Marked(lower, glyph.Color));
                for (int k = 0; k < 4; k++)
                {
                    // From the top of the capitals to a little below the baseline.
                    float down = (glyph.Baseline + size * 0.74f - place[k].Y) / (size * 0.82f);
                    if (style.GradientDiagonal && isLetter) down = (down + place[k].X / Math.Max(Size.X, 0.01f)) / 2;
                    tones[k] = (uint)Blended(upper, lower, down).Packed;
                }
            }
            else tones[0] = tones[1] = tones[2] = tones[3] = (uint)top.Packed;
            if (isBent) Follow(place, i);
            for (int k = 0; k < 4; k++) place[k] += origin;
            canvas.Glyph(cell.Page, place, cell.Pixels, tones);
        }
    }

    // Markup replaces the text's own colour and leaves its alpha and the tint.
    Color Marked(Color color, short index)
    {
        Color mark = colors[index], own = style.Color;
        return new(Part(color.R, own.R, mark.R), Part(color.G, own.G, mark.G), Part(color.B, own.B, mark.B), color.A * mark.A);

        static float Part(float shown, float own, float mark) => own > 0 ? shown / own * mark : mark;
    }

    // Letters reach beyond both ends of the gradient, so it goes on there.
    static Color Blended(Color a, Color b, float f) =>
        new(a.R + (b.R - a.R) * f, a.G + (b.G - a.G) * f, a.B + (b.B - a.B) * f, a.A + (b.A - a.A) * f);

    void DrawPictures(Canvas2D canvas, int count, Vector2 origin, Color tint)
    {
        var color = style.Symbols == SymbolStyle.Colored ? style.Color * tint : Color.White.WithAlpha(style.Color.A * tint.A);
        Span<Vector2> place = stackalloc Vector2[4];
        for (int i = 0; i < count; i++)
        {
            var glyph = glyphs[i];
            if (glyph.Picture < 0) continue;
            var sprite = pictures[glyph.Picture];
            Rect box = Box(glyph), area = sprite.Area;
            (place[0], place[1], place[2], place[3]) =
                (new(box.X, box.Y), new(box.X, box.Top), new(box.Right, box.Top), new(box.Right, box.Y));
            if (isBent) corners.AsSpan(i * 4, 4).CopyTo(place);
            for (int k = 0; k < 4; k++) place[k] += origin;
            ReadOnlySpan<Vector2> pixels = [new(area.X, area.Top), new(area.X, area.Y), new(area.Right, area.Y), new(area.Right, area.Top)];
            canvas.Quad(sprite.Texture, place, pixels, [color, color, color, color]);
        }
    }

    // The picture of a letter follows the deformed part of the line in which it stands, also where it reaches beyond it.
    unsafe void Follow(Vector2* place, int index)
    {
        var box = Box(glyphs[index]);
        ReadOnlySpan<Vector2> bent = corners.AsSpan(index * 4, 4);
        for (int k = 0; k < 4; k++)
        {
            float u = (place[k].X - box.X) / box.Width, v = (place[k].Y - box.Y) / box.Height;
            Vector2 low = bent[0] + (bent[3] - bent[0]) * u, high = bent[1] + (bent[2] - bent[1]) * u;
            place[k] = low + (high - low) * v;
        }
    }
}
