using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Glow;

/// <summary>Draws on the processor: for machines without OpenGL.</summary>
sealed unsafe class RasterSurface(SDL_Window* window) : WindowSurface(window)
{
    SDL_Surface* pixels;

    public override string Name => "software";
    public override bool WaitsForDisplay => false;

    protected override SKSurface Create(int width, int height)
    {
        SDL_DestroySurface(pixels);
        pixels = SDL_CreateSurface(width, height, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888);
        return SKSurface.Create(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque), pixels->pixels, pixels->pitch);
    }

    protected override void Show(SKSurface surface)
    {
        var shown = SDL_GetWindowSurface(window);
        if (shown == null) return;                                     // the window is just changing its size
        SDL_BlitSurface(pixels, null, shown, null);
        SDL_UpdateWindowSurface(window);
    }

    public override void Dispose()
    {
        base.Dispose();
        SDL_DestroySurface(pixels);
    }
}
