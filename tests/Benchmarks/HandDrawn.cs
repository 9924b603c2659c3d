/*
 * Draws 1,000 swaying sprites as one call of Skia vertices, for the engine's own drawing to be
 * compared with. The constructor copies the texture by way of PNG. Each Draw moves the time on by
 * a sixtieth of a second and fills the same arrays again.
 */
using Glow;
using SkiaSharp;

namespace Benchmarks;

/// <summary>What somebody would write who wants 1,000 sprites drawn fast: one call with fresh vertices.</summary>
sealed class HandDrawn
{
    readonly SKPoint[] points = new SKPoint[4000], pixels = new SKPoint[4000];
    readonly SKColor[] colors = new SKColor[4000];
    readonly ushort[] indices = new ushort[6000];
    readonly SKPaint paint = new();
    readonly SKImage picture;
    float time;

    public HandDrawn(Texture texture) => picture = SKImage.FromEncodedData(texture.ToPng());

    public void Draw(SKCanvas canvas)
    {
        // Made at the first draw, since the upload needs the canvas's graphics context. Later
        // draws must come with that same context.
        paint.Shader ??= picture.ToTextureImage((GRContext)canvas.Context!, true)
            .ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        time += 1 / 60f;
        canvas.Clear(SKColors.DarkBlue);
        for (int i = 0; i < 1000; i++)
        {
            int v = i * 4, n = i * 6;
            // 25 columns of 28.8 pixels fill a width of 720.
            float x = i % 25 * 28.8f + MathF.Sin(time + i % 25) * 64, y = i / 25 * 28.8f;
            (points[v], points[v + 1], points[v + 2], points[v + 3]) = (new(x, y), new(x + 64, y), new(x + 64, y + 64), new(x, y + 64));
            (pixels[v], pixels[v + 1], pixels[v + 2], pixels[v + 3]) = (new(0, 0), new(128, 0), new(128, 128), new(0, 128));
            colors[v] = colors[v + 1] = colors[v + 2] = colors[v + 3] = SKColors.White;
            // Two triangles share a diagonal: sprite 1 has the corners 4, 5, 6 and 4, 6, 7.
            indices[n] = indices[n + 3] = (ushort)v;
            indices[n + 1] = (ushort)(v + 1);
            indices[n + 2] = indices[n + 4] = (ushort)(v + 2);
            indices[n + 5] = (ushort)(v + 3);
        }
        canvas.DrawVertices(SKVertexMode.Triangles, points, pixels, colors, indices, paint);
    }
}
