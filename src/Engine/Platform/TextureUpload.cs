using System.Numerics;
using SkiaSharp;
using static SDL.SDL3;

namespace Glow;

/// <summary>
/// Sends a picture to the graphics device in one step. The drawing library would make a flat texture first, draw it to a
/// second one to get its smaller copies, and keep both: twice the time and twice the memory for large pages.
/// </summary>
static unsafe class TextureUpload
{
    const uint Texture2D = 0x0DE1, Rgba = 0x1908, Rgba8 = 0x8058, UnsignedByte = 0x1401, UnpackRowLength = 0x0CF2;

    static readonly bool isSupported = SDL_GL_ExtensionSupported("GL_ARB_texture_storage");
    static readonly delegate* unmanaged<int, uint*, void> genTextures = (delegate* unmanaged<int, uint*, void>)Find("glGenTextures");
    static readonly delegate* unmanaged<uint, uint, void> bindTexture = (delegate* unmanaged<uint, uint, void>)Find("glBindTexture");
    static readonly delegate* unmanaged<uint, int, void> pixelStore = (delegate* unmanaged<uint, int, void>)Find("glPixelStorei");
    static readonly delegate* unmanaged<uint, int, uint, int, int, void> texStorage =
        (delegate* unmanaged<uint, int, uint, int, int, void>)Find("glTexStorage2D");
    static readonly delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> texSubImage =
        (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)Find("glTexSubImage2D");

    /// <summary>The picture on the device of the context, which must be the current one.</summary>
    public static SKImage Send(GRContext context, SKImage picture, bool withMipmaps)
    {
        using var pixels = picture.PeekPixels();
        if (!isSupported || pixels is not { ColorType: SKColorType.Rgba8888 }) return picture.ToTextureImage(context, withMipmaps);
        uint id;
        genTextures(1, &id);
        bindTexture(Texture2D, id);
        int levels = withMipmaps ? BitOperations.Log2((uint)Math.Max(pixels.Width, pixels.Height)) + 1 : 1;
        texStorage(Texture2D, levels, Rgba8, pixels.Width, pixels.Height);
        SendLevels(pixels, 0, levels);
        context.ResetContext(GRGlBackendState.TextureBinding | GRGlBackendState.PixelStore);
        using var texture = new GRBackendTexture(pixels.Width, pixels.Height, withMipmaps, new GRGlTextureInfo(Texture2D, id, Rgba8));
        return SKImage.FromAdoptedTexture(context, texture, GRSurfaceOrigin.TopLeft, SKColorType.Rgba8888, SKAlphaType.Premul);
    }

    // The driver could make the smaller copies, but one without a graphics card takes a tenth of a second to compile its code for that.
    static void SendLevels(SKPixmap pixels, int level, int levels)
    {
        pixelStore(UnpackRowLength, pixels.RowBytes / pixels.BytesPerPixel);
        texSubImage(Texture2D, level, 0, 0, pixels.Width, pixels.Height, Rgba, UnsignedByte, (void*)pixels.GetPixels());
        if (level + 1 == levels) return;
        using var smaller = new SKBitmap(pixels.Info.WithSize(Math.Max(1, pixels.Width / 2), Math.Max(1, pixels.Height / 2)));
        using var next = smaller.PeekPixels();
        pixels.ScalePixels(next, new SKSamplingOptions(SKFilterMode.Linear));
        SendLevels(next, level + 1, levels);
    }

    static nint Find(string function) => SDL_GL_GetProcAddress(function);
}
