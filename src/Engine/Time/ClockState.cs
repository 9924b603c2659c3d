namespace Glow;

public sealed class ClockState
{
    /// <summary>The length of one step in seconds.</summary>
    public const double Step = 1 / 60.0;

    /// <summary>A time counts as reached when less than this is missing, so that rounding never costs a frame.</summary>
    public const double Tolerance = 0.0001;

    double sinceFixedStep;

    public int Frame { get; private set; }
    public double Scaled { get; private set; }
    public double ScaledDelta { get; private set; }
    public double Real { get; private set; }
    public double RealDelta { get; private set; }
    public double Scale { get; set; } = 1;
    public DateTime UtcNow { get; internal set; }

    /// <summary>Whether this frame completes a step of scaled time.</summary>
    internal bool HasFixedStep { get; private set; }

    /// <summary>How many frames make one step of real time: more above scale 1, so that no frame is longer than a step.</summary>
    internal int FramesPerStep => Math.Max(1, (int)Math.Ceiling(Scale - 1e-9));

    internal void Advance(double realDelta, DateTime utcNow)
    {
        Frame++;
        RealDelta = realDelta;
        Real += realDelta;
        ScaledDelta = Scale * Step / FramesPerStep;
        Scaled += ScaledDelta;
        UtcNow = utcNow;
        sinceFixedStep += ScaledDelta;
        HasFixedStep = sinceFixedStep > Step - 1e-6;
        if (HasFixedStep) sinceFixedStep = Math.Max(0, sinceFixedStep - Step);
    }

    /// <summary>The program stood still: the real clock jumps, the game's does not.</summary>
    internal void Jump(double seconds) => Real += seconds;
}
