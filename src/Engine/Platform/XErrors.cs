using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Glow;

/// <summary>An error of the X server ends a program that does not take it, even where only a graphics driver is missing.</summary>
static unsafe partial class XErrors
{
    /// <summary>Call it once the window library has found its display. Whatever failed then says so by its result.</summary>
    public static void Outlive()
    {
        if (SDL_GetCurrentVideoDriver() == "x11") SetHandler((nint)(delegate* unmanaged[Cdecl]<nint, nint, int>)&Take);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Take(nint display, nint error) => 0;

    [LibraryImport("libX11.so.6", EntryPoint = "XSetErrorHandler")]
    private static partial nint SetHandler(nint handler);
}
