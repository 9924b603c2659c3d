using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Glow;

/// <summary>What a window's pictures are drawn on.</summary>
abstract unsafe class WindowSurface(SDL_Window* window) : IDisposable
{
    protected readonly SDL_Window* window = window;
    int width, height;
    SKSurface? surface;

    public abstract string Name { get; }
    public abstract bool WaitsForDisplay { get; }

    public SKCanvas Begin(int width, int height)
    {
        if (surface == null || width != this.width || height != this.height)
        {
            surface?.Dispose();
            surface = Create(this.width = width, this.height = height);
        }
        return surface.Canvas;
    }

    public void End() => Show(surface!);

    /// <summary>Frees what the drawing library keeps in case it is needed again.</summary>
    public virtual void ReleaseUnused() { }

    protected abstract SKSurface Create(int width, int height);
    protected abstract void Show(SKSurface surface);

    public virtual void Dispose() => surface?.Dispose();
}
