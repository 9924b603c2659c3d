using SkiaSharp;

namespace Mirelglow;

/// <summary>
/// What frames cost while nobody touches the game. One that asks the server or hears its answer does not rest, and is counted apart.
/// </summary>
/// <param name="Times">Milliseconds.</param>
sealed record RestCost(List<double> Times, int GarbageFrames, long Bytes, int OnlineFrames, long OnlineBytes)
{
    /// <summary>Rounded up: a little garbage in a long run must not read as none.</summary>
    public double BytesEachFrame => Math.Ceiling((double)Bytes / Math.Max(1, Times.Count - OnlineFrames));
}

/// <summary>One frame and its picture, with a clock around the processor's part.</summary>
sealed class TimedFrame(DesktopPlatform platform, Host host) : IFrameDriver
{
    double drawTime;

    /// <summary>Answers milliseconds.</summary>
    public double Run(bool isDrawn = true)
    {
        platform.ReadEvents();
        double start = SystemClock.ProcessorMilliseconds;
        RunFrame(new FrameInput
        {
            Events = platform.Events,
            Screen = platform.Screen,
            UtcNow = DateTime.UtcNow,
            RealDelta = FramePacer.FrameSeconds,
        });
        double runTime = SystemClock.ProcessorMilliseconds - start;
        platform.ClearEvents();
        if (isDrawn) platform.DrawPicture(this);
        return runTime + drawTime;
    }

    public RestCost Rest(int frames)
    {
        var times = new List<double>(frames);
        long restingBytes = 0, onlineBytes = 0;
        int garbageFrames = 0, onlineFrames = 0;
        for (int i = 0; i < frames; i++)
        {
            int traffic = host.Transfers.Traffic;
            long before = GC.GetAllocatedBytesForCurrentThread();
            times.Add(Run());
            long bytes = GC.GetAllocatedBytesForCurrentThread() - before;
            if (host.Transfers.Traffic != traffic) (onlineBytes, onlineFrames) = (onlineBytes + bytes, onlineFrames + 1);
            else if (bytes > 0) (restingBytes, garbageFrames) = (restingBytes + bytes, garbageFrames + 1);
        }
        return new RestCost(times, garbageFrames, restingBytes, onlineFrames, onlineBytes);
    }

    public void RunFrame(in FrameInput input) => host.RunFrame(input);

    public void Draw(SKCanvas canvas, int width, int height)
    {
        double start = SystemClock.ProcessorMilliseconds;
        host.Draw(canvas, width, height);
        drawTime = SystemClock.ProcessorMilliseconds - start;
    }
}
