using System.Runtime.InteropServices;

namespace Glow;

/// <summary>How the program takes memory from the system, and gives it back.</summary>
public static partial class SystemMemory
{
    const int MmapThreshold = -3, MostArenas = -8, LargeBytes = 128 << 10;

    /// <summary>
    /// Gives each large picture memory of its own, which goes back when the picture goes. Left alone, Linux soon takes
    /// them all from one heap, and the holes between them stay.
    /// </summary>
    internal static void KeepPicturesApart() => AskAllocator(static () => SetOption(MmapThreshold, LargeBytes) + SetOption(MostArenas, 2));

    /// <summary>Reading a scene leaves more behind than the game ever holds at once. This stops the program for a moment.</summary>
    public static void GiveBack()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        AskAllocator(static () => Trim(0));
    }

    static void AskAllocator(Func<int> call)
    {
        if (!OperatingSystem.IsLinux()) return;
        try { call(); }
        catch (EntryPointNotFoundException) { }                        // an allocator without such calls
    }

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nuint keptBytes);

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
