using SkiaSharp;
using Svg.Skia;

namespace ContentTool.Art;

/// <summary>Draws SVG files to pixels.</summary>
public static class Drawing
{
    /// <summary>Raise this when the same file would now be drawn differently: all kept pictures are drawn again.</summary>
    public const int Version = 1;

    /// <summary>The size that the file itself names, or null when it can't be read.</summary>
    public static SKBitmap Draw(string file, Func<SKSize, SKSize> measure, string flip, SKColor tint)
    {
        using var svg = new SKSvg();
        SKPicture picture = svg.Load(file) ?? throw new InvalidDataException("no picture in it");
        SKRect canvasArea = picture.CullRect;
        if (canvasArea.IsEmpty)
            throw new InvalidDataException("it has no size: give it a viewBox");
        SKSize size = measure(canvasArea.Size);
        var bitmap = new SKBitmap(new SKImageInfo(
            Math.Max(1, (int)MathF.Round(size.Width)), Math.Max(1, (int)MathF.Round(size.Height)),
            SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        if (flip != "")
            canvas.Scale(flip.Contains('x') ? -1 : 1, flip.Contains('y') ? -1 : 1, bitmap.Width / 2f, bitmap.Height / 2f);
        canvas.Scale(bitmap.Width / canvasArea.Width, bitmap.Height / canvasArea.Height);
        canvas.Translate(-canvasArea.Left, -canvasArea.Top);
        using var paint = new SKPaint();
        if (tint != SKColors.White)
            paint.ColorFilter = SKColorFilter.CreateBlendMode(tint, SKBlendMode.Modulate);
        canvas.DrawPicture(picture, paint);
        return bitmap;
    }

    public static bool IsEmpty(SKBitmap bitmap) => !bitmap.GetPixelSpan().ContainsAnyExcept((byte)0);
}
