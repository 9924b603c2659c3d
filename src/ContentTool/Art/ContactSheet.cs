/*
 * Draws the given files into a nearly square grid and saves it as one PNG. Each drawing is scaled
 * until its longer side fills a cell, and centred there on a checkered ground.
 */
using SkiaSharp;

namespace ContentTool.Art;

/// <summary>Many drawings on one picture, on the tones of the board, for whoever draws them.</summary>
public static class ContactSheet
{
    static readonly SKColor[] grounds = [new(0x46, 0x3D, 0x7B), new(0x3A, 0x32, 0x69)];

    public static void Draw(IReadOnlyList<string> files, string output, int size)
    {
        const int Gap = 8;
        // Ten files give 4 columns, as the root 3.16 is rounded up, and (10 + 3) / 4 = 3 rows, the
        // last partly empty. At least one file is needed, since rows are found by dividing by the
        // columns.
        int columns = (int)Math.Ceiling(Math.Sqrt(files.Count)), rows = (files.Count + columns - 1) / columns;
        using var sheet = new SKBitmap(columns * (size + Gap) + Gap, rows * (size + Gap) + Gap);
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(new SKColor(0x26, 0x12, 0x50));
        for (int i = 0; i < files.Count; i++)
        {
            int x = Gap + i % columns * (size + Gap), y = Gap + i / columns * (size + Gap);
            // Column plus row, even or odd, picks the tone, so cells side by side differ.
            using var ground = new SKPaint { Color = grounds[(i % columns + i / columns) % 2] };
            canvas.DrawRect(x, y, size, size, ground);
            using var picture = Drawing.Draw(files[i],
                canvasSize => new SKSize(size * canvasSize.Width / Longer(canvasSize), size * canvasSize.Height / Longer(canvasSize)),
                "", SKColors.White);
            using SKImage image = SKImage.FromBitmap(picture);
            canvas.DrawImage(image, x + (size - picture.Width) / 2, y + (size - picture.Height) / 2,
                new SKSamplingOptions(SKFilterMode.Linear));
        }
        using var png = sheet.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(output, png.ToArray());
    }

    static float Longer(SKSize size) => Math.Max(size.Width, size.Height);
}
