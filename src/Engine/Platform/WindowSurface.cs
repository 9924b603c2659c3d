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

sealed unsafe class OpenGlSurface : WindowSurface
{
    const uint Rgba8 = 0x8058, RendererName = 0x1F01;

    readonly SDL_GLContextState* gl;
    readonly GRContext context;
    GRBackendRenderTarget? target;

    OpenGlSurface(SDL_Window* window, SDL_GLContextState* gl, GRContext context) : base(window)
    {
        this.gl = gl;
        this.context = context;
        WaitsForDisplay = SDL_GL_SetSwapInterval(1) && SDL_GetCurrentVideoDriver() != "offscreen";
        var getString = (delegate* unmanaged<uint, byte*>)SDL_GL_GetProcAddress("glGetString");
        Name = getString == null ? DeviceFacts.Unknown : Marshal.PtrToStringUTF8((nint)getString(RendererName)) ?? DeviceFacts.Unknown;
    }

    public override string Name { get; }
    public override bool WaitsForDisplay { get; }

    public static OpenGlSurface? TryCreate(SDL_Window* window)
    {
        var gl = SDL_GL_CreateContext(window);
        if (gl == null) return null;
        // Asking for a name that begins with "egl" crashes in some drivers.
        using var functions =
            GRGlInterface.CreateOpenGl(name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
        var context = functions == null ? null : GRContext.CreateGl(functions);
        if (context != null) return new OpenGlSurface(window, gl, context);
        SDL_GL_DestroyContext(gl);
        return null;
    }

    public override void ReleaseUnused() => context.PurgeUnlockedResources(scratchResourcesOnly: true);

    protected override SKSurface Create(int width, int height)
    {
        target?.Dispose();
        target = new GRBackendRenderTarget(width, height, 0, 8, new GRGlFramebufferInfo(0, Rgba8));
        return SKSurface.Create(context, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
            ?? throw new InvalidOperationException($"No surface of {width} x {height} pixels on {Name}.");
    }

    protected override void Show(SKSurface surface)
    {
        // Without a display nothing holds the program back, and pictures that wait for the device would pile up.
        context.Flush(submit: true, synchronous: !WaitsForDisplay);
        SDL_GL_SwapWindow(window);
    }

    public override void Dispose()
    {
        base.Dispose();
        target?.Dispose();
        context.Dispose();
        SDL_GL_DestroyContext(gl);
    }
}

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
