namespace Glow;

/// <summary>
/// Decides how many frames are due before a picture, sixty a second whatever the display does.
/// </summary>
/// <remarks>
/// A display of about 60 Hz gets exactly one frame a picture: its clock and ours drift and tremble against each other,
/// and counting strictly would now and then give none and then two, which the eye sees as a stutter.
/// So a frame may run up to half a frame early, and a second one waits until three quarters late.
/// </remarks>
public sealed class FramePacer
{
    public const double FrameSeconds = ClockState.Step;
    const int MostFrames = 5;
    const double CatchUp = 0.05;
    const double Earliest = 0.5;                                       // parts of a frame

    double played;                                                     // up to this moment the frames have run
    double dropped;                                                    // real time that no frame has told yet

    /// <summary>From this moment on another frame is due.</summary>
    public double NextDue => played + FrameSeconds * Earliest;

    public void Start(double now) => (played, dropped) = (now - FrameSeconds, 0);

    public int FramesDue(double now)
    {
        double late = (now - played) / FrameSeconds;
        int frames = late < Earliest ? 0 : Math.Max(1, (int)(late + 0.25));
        if (frames > MostFrames)
        {
            dropped += (frames - MostFrames) * FrameSeconds;
            played += (frames - MostFrames) * FrameSeconds;
            frames = MostFrames;
        }
        played += frames * FrameSeconds;
        return frames;
    }

    /// <summary>The real clock's step for the next frame: a little longer until it has made up for dropped time.</summary>
    public double NextRealDelta()
    {
        double extra = Math.Min(dropped, FrameSeconds * CatchUp);
        dropped -= extra;
        return FrameSeconds + extra;
    }
}
