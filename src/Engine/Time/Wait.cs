namespace Glow;

/// <summary>
/// What a step routine can yield besides null (the next frame), another routine, a scene load or a transfer.
/// The objects are kept and used again, so a wait makes no garbage: yield them at once and keep none.
/// </summary>
public sealed class Wait
{
    static readonly Wait scaled = new(WaitKind.Scaled);
    static readonly Wait real = new(WaitKind.Real);
    static readonly Wait until = new(WaitKind.Until);

    Wait(WaitKind kind) => Kind = kind;

    internal WaitKind Kind { get; }
    internal double Seconds { get; private set; }
    internal Func<bool>? Condition { get; private set; }

    public static Wait FixedStep { get; } = new(WaitKind.FixedStep);
    public static Wait EndOfFrame { get; } = new(WaitKind.EndOfFrame);

    /// <summary>The first frame after so many scaled seconds; 0 still ends the frame.</summary>
    public static Wait For(double seconds)
    {
        scaled.Seconds = seconds;
        return scaled;
    }

    public static Wait ForReal(double seconds)
    {
        real.Seconds = seconds;
        return real;
    }

    /// <summary>Tests the condition once per frame, first in the next one.</summary>
    public static Wait Until(Func<bool> condition)
    {
        until.Condition = condition;
        return until;
    }
}

enum WaitKind { NextFrame, Scaled, Real, Until, FixedStep, EndOfFrame, Routine, Other }

/// <summary>Whatever a routine can wait for by yielding it: a transfer, a scene load. Asked once per frame.</summary>
public interface IWaitable
{
    bool IsFinished { get; }
}
