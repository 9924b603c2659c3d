/*
 * Paints tinted patches into a bitmap at an eighth of the place's scale, and later tells which
 * cells they touch. All painting happens in the constructor; afterwards the pixels are only read
 * or copied. Shows suits a wash on clear paper, Darkens one that is multiplied over the place, and
 * both scan through Any.
 */
using ContentTool.Art;
using SkiaSharp;

namespace ContentTool.Places;

/// <summary>Large soft patches of colour, painted into one tiny picture that is stretched over the whole place.</summary>
sealed class Wash : Picture
{
    const float Density = 1 / 8f;
    const int FaintAlpha = 3;

    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    readonly SKBitmap pixels;

    public Wash(SKRect area, SKColor paper, IEnumerable<(Placed Placed, Picture Picture, SKColor Tint)> patches)
        : base(SKRect.Inflate(area, 32, 32))
    {
        pixels = Drawing.Empty(new((int)(Box.Width * Density), (int)(Box.Height * Density)));
        using var canvas = new SKCanvas(pixels);
        canvas.Clear(paper);
        // The casts above cut off fractions, so the scale comes from the real pixel size and the
        // whole box still fits the bitmap.
        var toPixels = SKMatrix.CreateScale(pixels.Width / Box.Width, pixels.Height / Box.Height)
            .PreConcat(SKMatrix.CreateTranslation(-Box.Left, -Box.Top));
        var images = new Dictionary<Picture, SKImage>();
        foreach (var (placed, picture, tint) in patches)
        {
            // Patches that share a picture share one image, so each picture is drawn once.
            if (!images.TryGetValue(picture, out var image)) images[picture] = image = SKImage.FromBitmap(picture.Draw(1));
            using var filter = SKColorFilter.CreateBlendMode(tint, SKBlendMode.Modulate);
            using var paint = new SKPaint { ColorFilter = filter };
            canvas.SetMatrix(toPixels.PreConcat(placed.Pose.ToSkia()));
            canvas.DrawImage(image, picture.Box, smooth, paint);
        }
    }

    /// <summary>Whether anything was painted there.</summary>
    public bool Shows(SKRect cell) => Any(cell, color => color.Alpha > FaintAlpha);

    /// <summary>Whether multiplying by it changes anything there.</summary>
    public bool Darkens(SKRect cell) => Any(cell, color => Math.Min(color.Red, Math.Min(color.Green, color.Blue)) < 255 - FaintAlpha);

    public override SKBitmap Draw(float density) => pixels.Copy();

    bool Any(SKRect cell, Predicate<SKColor> test)
    {
        // SKRect is a struct, so this moves only the local copy into the box's coordinates. A cell
        // 64 wide spans 8 pixels and is read in 5 columns; clamping lets cells reach over the
        // edge.
        cell.Offset(-Box.Left, -Box.Top);
        for (int y = (int)(cell.Top * Density); y <= cell.Bottom * Density; y += 2)
            for (int x = (int)(cell.Left * Density); x <= cell.Right * Density; x += 2)
                if (test(pixels.GetPixel(Math.Clamp(x, 0, pixels.Width - 1), Math.Clamp(y, 0, pixels.Height - 1)))) return true;
        return false;
    }
}
