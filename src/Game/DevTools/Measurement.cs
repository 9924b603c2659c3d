using System.Diagnostics;
using System.Globalization;

namespace Mirelglow;

/// <summary>
/// How fast the game starts and runs, as "name: value" lines. A frame's time is the processor's: running it and telling
/// what to draw. What the graphics device makes of it, and the wait for the display, are not in it.
/// </summary>
static class Measurement
{
    const int warmUpFrames = 120;

    public static int Run(StartOptions options)
    {
        using var platform = GameWindow.Open(options, out var store);
        store.Dispose();                                               // measured on a fresh start, not on the player's saves
        using var host = new Host(platform, seed: 1);
        Opening.Begin(host, options);

        var frame = new TimedFrame(platform, host);
        frame.Run();
        using var process = Process.GetCurrentProcess();
        Print("start_ms", (DateTime.Now - process.StartTime).TotalMilliseconds, "0");
        GameWindow.FinishStart(platform);

        for (int i = 0; i < warmUpFrames; i++) frame.Run();
        var times = new double[options.Frames];
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < times.Length; i++) times[i] = frame.Run();
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;

        Array.Sort(times);
        Print("frame_ms_median", times[times.Length / 2], "0.000");
        Print("frame_ms_p99", times[times.Length * 99 / 100], "0.000");
        Print("frame_bytes", (double)bytes / times.Length, "0");
        process.Refresh();
        Print("memory_mb", process.WorkingSet64 / 1048576.0, "0");
        var (write, read) = SaveMeasurement.Run();
        Print("save_write_ms", write, "0.000");
        Print("save_read_ms", read, "0.000");
        return 0;
    }

    static void Print(string name, double value, string format) =>
        Console.WriteLine($"{name}: {value.ToString(format, CultureInfo.InvariantCulture)}");

    /// <summary>One frame and its picture, with a clock around the processor's part.</summary>
    sealed class TimedFrame(DesktopPlatform platform, Host host) : IFrameDriver
    {
        long drawTicks;

        public double Run()
        {
            platform.ReadEvents();
            long start = Stopwatch.GetTimestamp();
            RunFrame(new FrameInput
            {
                Events = platform.Events, Screen = platform.Screen, UtcNow = DateTime.UtcNow, RealDelta = FramePacer.FrameSeconds,
            });
            long runTicks = Stopwatch.GetTimestamp() - start;
            platform.ClearEvents();
            platform.DrawPicture(this);
            return (runTicks + drawTicks) * 1000.0 / Stopwatch.Frequency;
        }

        public void RunFrame(in FrameInput input) => host.RunFrame(input);

        public void Draw(SkiaSharp.SKCanvas canvas, int width, int height)
        {
            long start = Stopwatch.GetTimestamp();
            host.Draw(canvas, width, height);
            drawTicks = Stopwatch.GetTimestamp() - start;
        }
    }
}
