using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Glow;

/// <summary>What the system counts since some moment, and nobody can set.</summary>
public static partial class SystemClock
{
    const int LinuxThread = 3, LinuxBoot = 7, MacMonotonic = 6;

    [StructLayout(LayoutKind.Sequential)]
    struct Reading
    {
        public nint Seconds, Nanoseconds;
    }

    /// <summary>Goes on while the computer sleeps. A stopwatch does so only on Windows.</summary>
    public static double Seconds => OperatingSystem.IsWindows() ? Watch : Read(OperatingSystem.IsMacOS() ? MacMonotonic : LinuxBoot);

    /// <summary>What the calling thread has used of the processor, so that other programs on a busy machine don't count.</summary>
    public static double ProcessorMilliseconds => 1000 * (OperatingSystem.IsLinux() ? Read(LinuxThread) : Watch);

    static double Watch => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;

    static double Read(int clock) => Read(clock, out var now) == 0 ? now.Seconds + now.Nanoseconds / 1e9 : Watch;

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int Read(int clock, out Reading now);
}
