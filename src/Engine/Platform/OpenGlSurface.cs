using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Glow;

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
