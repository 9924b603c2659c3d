using System.Numerics;
using SkiaSharp;

namespace Glow;

/// <summary>
/// Pictures of glyphs, white, drawn once for each size and outline and kept on shared pages.
/// </summary>
sealed class GlyphAtlas : IDisposable
{
    const int PageSize = 1024, MaxPages = 12;

    readonly Dictionary<Key, Cell?> cells = [];
    List<Texture> pages = [], oldPages = [];
    readonly SKPaint fill = new() { Color = SKColors.White, IsAntialias = true };
    readonly SKPaint stroke = new()
    {
        Color = SKColors.White,
        IsAntialias = true,
        Style = SKPaintStyle.StrokeAndFill,
        StrokeJoin = SKStrokeJoin.Round,
        StrokeCap = SKStrokeCap.Round,
    };
    int x, y, rowHeight;

    public static GlyphAtlas Current => Host.Current.State<GlyphAtlas>();

    /// <summary>Goes up when all pages were thrown away: cells fetched before are void.</summary>
    public int Generation { get; private set; }

    /// <param name="size">Pixels for the type size.</param>
    /// <param name="outline">Width of the stroke in pixels, 0 for the letter alone.</param>
    /// <param name="shift">Quarters of a pixel to the right, for small letters between whole pixels.</param>
    public Cell? Get(FontFace face, ushort glyph, float size, float outline, int shift)
    {
        var key = new Key(face.Id, glyph, (short)shift, (int)MathF.Round(size * 8), (int)MathF.Round(outline * 8));
        if (cells.TryGetValue(key, out var cell)) return cell;
        return cells[key] = Draw(face, glyph, size, outline, shift);
    }

    /// <summary>Between two pictures: begins anew when more than one page has filled. Letters that are still shown come back.</summary>
    public void Shrink()
    {
        if (pages.Count + oldPages.Count <= 1) return;
        foreach (var page in pages.Concat(oldPages)) page.Dispose();
        (pages, oldPages) = ([], []);
        cells.Clear();
        Generation++;
    }

    public void Dispose()
    {
        foreach (var page in pages.Concat(oldPages)) page.Dispose();
        fill.Dispose();
        stroke.Dispose();
    }

    Cell? Draw(FontFace face, ushort glyph, float size, float outline, int shift)
    {
        using var path = face.Outline(glyph);
        if (path == null) return null;
        float scale = size / face.UnitsPerEm;
        path.Transform(SKMatrix.CreateScaleTranslation(scale, scale, shift / 4f, 0));
        var ink = path.Bounds;
        ink.Inflate(outline / 2 + 1, outline / 2 + 1);
        SKRectI box = SKRectI.Ceiling(ink, true);
        if (box.Width >= PageSize || box.Height >= PageSize) return null;
        var page = Room(box.Width, box.Height);
        // One clear pixel keeps neighbours out when a letter is drawn between pixels.
        var area = SKRectI.Create(x, y, box.Width, box.Height);
        stroke.StrokeWidth = outline;
        page.Paint(area, canvas =>
        {
            canvas.Translate(area.Left - box.Left, area.Top - box.Top);
            canvas.DrawPath(path, outline > 0 ? stroke : fill);
        });
        x += box.Width + 1;
        rowHeight = Math.Max(rowHeight, box.Height + 1);
        return new Cell(page, new(area.Left, area.Top, area.Width, area.Height), new(box.Left, -box.Bottom));
    }

    Texture Room(int width, int height)
    {
        if (x + width > PageSize) (x, y, rowHeight) = (0, y + rowHeight, 0);
        if (pages.Count > 0 && y + height <= PageSize) return pages[^1];
        if (pages.Count == MaxPages)
        {
            // What is on the screen comes back at once; what was left behind is gone. The picture in the making still
            // shows the full pages, so they go only when these are full too.
            cells.Clear();
            foreach (var page in oldPages) page.Dispose();
            oldPages.Clear();
            (pages, oldPages) = (oldPages, pages);
            Generation++;
        }
        (x, y, rowHeight) = (0, 0, 0);
        pages.Add(new Texture(PageSize, PageSize, isWhite: true) { Name = $"letters {pages.Count}", Mipmaps = false });
        return pages[^1];
    }

    readonly record struct Key(int Face, ushort Glyph, short Shift, int Size, int Outline);

    /// <param name="Corner">The lower left corner of the picture seen from the glyph's place on the baseline, y upward.</param>
    public sealed record Cell(Texture Page, Rect Pixels, Vector2 Corner);
}
