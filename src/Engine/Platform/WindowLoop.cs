using System.Runtime;
using System.Runtime.InteropServices;

namespace Glow;

/// <summary>Drives a game in its window until the player closes it or the system ends it.</summary>
public sealed class WindowLoop(DesktopPlatform platform, IFrameDriver driver)
{
    /// <summary>Who gets no frame for so many seconds has slept.</summary>
    const double Sleep = 5;

    static double Now => SystemClock.Seconds;

    readonly FramePacer pacer = new();
    double paused, nextPicture;
    int quickPictures;

    /// <summary>Called once, when the first picture stands: the moment for work that the player should not wait for.</summary>
    public Action? FirstPictureShown { get; init; }

    public void Run()
    {
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, EndCleanly);
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, EndCleanly);
        using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, EndCleanly);
        GCSettings.LatencyMode = GCLatencyMode.SustainedLowLatency;

        bool isFirst = true;
        pacer.Start(Now);
        while (true)
        {
            platform.ReadEvents();
            NoteSleep();
            bool hasChanged = RunDueFrames();
            if (platform.HasQuit) return;
            if (platform.IsHidden)
            {
                WaitUntilShown();
                continue;
            }
            if (!hasChanged)
            {
                // A display faster than the game: it goes on showing the last picture.
                DesktopPlatform.Sleep(Math.Max(0, pacer.NextDue - Now));
                continue;
            }
            platform.DrawPicture(driver);
            if (isFirst)
            {
                isFirst = false;
                FirstPictureShown?.Invoke();
                pacer.Start(Now);
            }
            WaitForNextPicture();
        }
    }

    void EndCleanly(PosixSignalContext signal)
    {
        signal.Cancel = true;
        platform.Quit();
    }

    /// <summary>False when none was due.</summary>
    bool RunDueFrames()
    {
        int frames = pacer.FramesDue(Now);
        if (platform.HasQuit || platform.IsHidden) frames = Math.Max(1, frames);   // the game must hear of it before we stop
        for (int i = 0; i < frames; i++)
        {
            driver.RunFrame(new FrameInput
            {
                Events = platform.Events,
                Screen = platform.Screen,
                UtcNow = DateTime.UtcNow,
                RealDelta = pacer.NextRealDelta(),
                Paused = paused,
            });
            platform.ClearEvents();
            paused = 0;
        }
        return frames > 0;
    }

    void NoteSleep()
    {
        double now = Now, late = now - pacer.NextDue;
        if (late < Sleep) return;
        paused = late;
        pacer.Start(now);
    }

    void WaitUntilShown()
    {
        double start = Now;
        while (platform.IsHidden && !platform.HasQuit)
        {
            platform.WaitForEvents();
            driver.Idle(DateTime.UtcNow);
        }
        double end = Now;
        paused = end - start;
        pacer.Start(end);
    }

    // Most displays hold the program until they have taken the picture. Some (virtual ones, covered windows) do not,
    // and then drawing as fast as possible would only burn power.
    void WaitForNextPicture()
    {
        double period = 1 / platform.Screen.RefreshRate, now = Now;
        quickPictures = now < nextPicture - period / 2 ? quickPictures + 1 : platform.WaitsForDisplay ? 0 : quickPictures;
        if (platform.WaitsForDisplay && quickPictures < 10)
        {
            nextPicture = now + period;
            return;
        }
        if (now < nextPicture) DesktopPlatform.Sleep(nextPicture - now);
        nextPicture = Math.Max(nextPicture, now) + period;
    }
}
