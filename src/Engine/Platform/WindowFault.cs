using System.Runtime.InteropServices;

namespace Glow;

/// <summary>There is no screen that a window could stand on.</summary>
public sealed class NoDisplayException(string reason) : Exception(reason);

/// <summary>There is a screen, but no window opens on it.</summary>
public sealed class NoWindowException(string reason) : Exception(reason);

/// <summary>Each window needs this library of the system, and it isn't installed.</summary>
public sealed class MissingLibraryException(string library) : Exception(library);

/// <summary>The window library only says that it has found nothing to open a window on: this finds out why.</summary>
static class WindowFault
{
    public static Exception Explain(string reason)
    {
        if (!OperatingSystem.IsLinux()) return new NoWindowException(reason);
        string[] needed;
        if (IsSet("DISPLAY")) needed = ["libX11.so.6", "libXext.so.6"];
        else if (IsSet("WAYLAND_DISPLAY")) needed = ["libwayland-client.so.0", "libwayland-cursor.so.0", "libwayland-egl.so.1", "libxkbcommon.so.0"];
        else return new NoDisplayException(reason);
        return Array.Find(needed, static library => !NativeLibrary.TryLoad(library, out _)) is { } missing
            ? new MissingLibraryException(missing) : new NoWindowException(reason);
    }

    static bool IsSet(string variable) => Environment.GetEnvironmentVariable(variable) is { Length: > 0 };
}
