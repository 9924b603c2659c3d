using System.Runtime.InteropServices;

namespace Glow;

/// <summary>How the system's allocator treats what the libraries take from it.</summary>
static partial class SystemMemory
{
    const int MmapThreshold = -3, LargeBytes = 1 << 20;

    /// <summary>
    /// Gives each large picture memory of its own, which goes back when the picture goes. Left alone, Linux soon takes
    /// them all from one heap, and the holes between them stay.
    /// </summary>
    public static void KeepPicturesApart()
    {
        if (!OperatingSystem.IsLinux()) return;
        try { _ = SetOption(MmapThreshold, LargeBytes); }
        catch (EntryPointNotFoundException) { }                        // an allocator without such options
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
