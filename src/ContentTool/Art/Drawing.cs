/*
 * Turns SVG text into bitmaps of premultiplied RGBA pixels and cuts off their empty borders. The
 * public ways to draw all end in the private Draw, which asks the caller's measure for a size once
 * the drawing's canvas is known, then stretches that canvas over the bitmap. IsEmpty and Trim lean
 * on the format that Empty chooses: four bytes to a pixel, all of them zero where nothing was
 * drawn.
 */
using System.Runtime.InteropServices;
using System.Xml;
using SkiaSharp;
using Svg.Skia;

namespace ContentTool.Art;

/// <summary>Draws SVG files to pixels.</summary>
public static class Drawing
{
    /// <summary>Draws the file at the size in pixels that <paramref name="measure"/> answers for its canvas.</summary>
    public static SKBitmap Draw(string file, Func<SKSize, SKSize> measure, string flip, SKColor tint) =>
        DrawText(DrawingText.Read(file), measure, flip, tint);

    /// <summary>Draws the text of such a file.</summary>
    public static SKBitmap DrawText(string text, Func<SKSize, SKSize> measure, string flip, SKColor tint)
    {
        using var svg = new SKSvg();
        return Draw(svg.FromSvg(text), measure, flip, tint);
    }

    public static SKBitmap DrawText(string text, SKSize size) => DrawText(text, _ => size, "", SKColors.White);

    /// <summary>What a drawing with a mistake in it may throw.</summary>
    public static bool IsUnreadable(Exception error) =>
        error is XmlException or InvalidDataException or FormatException or ArgumentException or NullReferenceException;

    /// <summary>Transparent pixels of the kind that pages hold.</summary>
    public static SKBitmap Empty(SKSizeI size)
    {
        // A side that rounds to 0 becomes 1, so a very thin drawing still gets a bitmap with
        // pixels.
        var bitmap =
            new SKBitmap(new SKImageInfo(Math.Max(1, size.Width), Math.Max(1, size.Height), SKColorType.Rgba8888, SKAlphaType.Premul));
        bitmap.Erase(SKColors.Transparent);
        return bitmap;
    }

    static SKBitmap Draw(SKPicture? picture, Func<SKSize, SKSize> measure, string flip, SKColor tint)
    {
        var canvasArea = picture?.CullRect ?? throw new InvalidDataException("no picture in it");
        if (canvasArea.IsEmpty) throw new InvalidDataException("it has no size: give it a viewBox");
        var size = measure(canvasArea.Size);
        var bitmap = Empty(new((int)MathF.Round(size.Width), (int)MathF.Round(size.Height)));
        using var canvas = new SKCanvas(bitmap);
        // Each transform acts on a point before the ones set above it: move, scale, then mirror
        // about the bitmap's middle. With a canvas that begins at x = 10 and is 50 wide, and a
        // bitmap 100 wide, x = 10 moves to 0, stays 0 when doubled, and lands on 100 if flip holds
        // an x.
        if (flip != "")
            canvas.Scale(flip.Contains('x') ? -1 : 1, flip.Contains('y') ? -1 : 1, bitmap.Width / 2f, bitmap.Height / 2f);
        canvas.Scale(bitmap.Width / canvasArea.Width, bitmap.Height / canvasArea.Height);
        canvas.Translate(-canvasArea.Left, -canvasArea.Top);
        using var paint = new SKPaint();
        if (tint != SKColors.White) paint.ColorFilter = SKColorFilter.CreateBlendMode(tint, SKBlendMode.Modulate);
        canvas.DrawPicture(picture, paint);
        return bitmap;
    }

    public static bool IsEmpty(SKBitmap bitmap) => !bitmap.GetPixelSpan().ContainsAnyExcept((byte)0);

    /// <summary>Cuts off the transparent border, and answers which part of the bitmap is left.</summary>
    public static SKRectI Trim(ref SKBitmap bitmap)
    {
        ReadOnlySpan<uint> pixels = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        // Starts inside out, so that the first row with a pixel replaces all four sides. Pixels in
        // columns 3 to 6 of rows 2 to 4 give left 3, top 2, right 7 and bottom 5.
        var area = new SKRectI(bitmap.Width, bitmap.Height, 0, 0);
        for (int y = 0; y < bitmap.Height; y++)
        {
            var row = pixels.Slice(y * bitmap.Width, bitmap.Width);
            int left = row.IndexOfAnyExcept(0u);
            if (left >= 0)
                area = new SKRectI(Math.Min(area.Left, left), Math.Min(area.Top, y),
                    Math.Max(area.Right, row.LastIndexOfAnyExcept(0u) + 1), y + 1);
        }
        // Right is at least 1 once a pixel was found, so 0 means that the bitmap is empty; it is
        // then kept whole.
        if (area.Right == 0) return bitmap.Info.Rect;
        var cut = new SKBitmap(bitmap.Info.WithSize(area.Width, area.Height));
        var target = MemoryMarshal.Cast<byte, uint>(cut.GetPixelSpan());
        for (int y = 0; y < area.Height; y++)
            pixels.Slice((area.Top + y) * bitmap.Width + area.Left, area.Width).CopyTo(target[(y * area.Width)..]);
        // Not earlier: pixels looks into the old bitmap's memory until the last row is copied.
        bitmap.Dispose();
        bitmap = cut;
        return area;
    }
}
