using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Mirelglow;

/// <summary>What the calling thread has used of the processor, so that other programs on a busy machine don't count.</summary>
static partial class ProcessorClock
{
    const int ThisThread = 3;

    [StructLayout(LayoutKind.Sequential)]
    struct Reading
    {
        public nint Seconds, Nanoseconds;
    }

    public static double Milliseconds =>
        OperatingSystem.IsLinux() && Read(ThisThread, out var now) == 0
            ? now.Seconds * 1000.0 + now.Nanoseconds / 1e6
            : Stopwatch.GetTimestamp() * 1000.0 / Stopwatch.Frequency;

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int Read(int clock, out Reading now);
}
