using SkiaSharp;

namespace Glow;

/// <summary>
/// What a texture has on the graphics device. Only the thread that draws may free it. The garbage collector would do so on its own
/// thread, so the view keeps it until the texture is gone.
/// </summary>
sealed class DevicePicture : IDisposable
{
    public SKImage? Image;
    public SKShader? Shader;
    public SKSurface? Surface;

    public void Dispose()
    {
        Shader?.Dispose();
        Image?.Dispose();
        Surface?.Dispose();
        (Shader, Image, Surface) = (null, null, null);
    }
}
