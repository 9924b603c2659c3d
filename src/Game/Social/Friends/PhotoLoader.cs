using SkiaSharp;

namespace Mirelglow;

/// <summary>Fetches a picture that another player has chosen, and makes a small round portrait of it on a worker.</summary>
static class PhotoLoader
{
    const int MostBytes = 4 << 20, LongestSide = 4096, PortraitSide = 192;

    /// <param name="done">On the main thread; with none when it is missing, too large or no picture.</param>
    public static void Load(string url, Action<Sprite?> done) =>
        Net.Send(new NetRequest(url) { FailsOnErrorStatus = true, MostBytes = MostBytes }, reply =>
        {
            if (reply.Failure != null)
            {
                Log.Info(reply.Failure);
                done(null);
                return;
            }
            Engine.Work(() =>
            {
                var portrait = Portrait(reply.Bytes);
                Engine.Post(() => done(portrait == null ? null : Sprite.FromTexture(new Texture(portrait))));
            });
        });

    static SKImage? Portrait(byte[] bytes)
    {
        using var data = SKData.CreateCopy(bytes);
        using var codec = SKCodec.Create(data);
        // A small file can claim to be a vast picture.
        if (codec?.Info is not { Width: > 0 and <= LongestSide, Height: > 0 and <= LongestSide } whole) return null;
        using var pixels = new SKBitmap(whole.Width, whole.Height);
        // Half a file would give half a face, or none.
        if (codec.GetPixels(pixels.Info, pixels.GetPixels()) != SKCodecResult.Success) return null;

        float scale = (float)PortraitSide / Math.Min(whole.Width, whole.Height), middle = PortraitSide / 2f;
        var centred = SKMatrix.CreateScaleTranslation(scale, scale, middle - scale * whole.Width / 2, middle - scale * whole.Height / 2);
        using var shader = pixels.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp,
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), centred);
        using var paint = new SKPaint { Shader = shader, IsAntialias = true };
        using var surface = SKSurface.Create(new SKImageInfo(PortraitSide, PortraitSide, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.DrawCircle(middle, middle, middle, paint);
        return surface.Snapshot();
    }
}
