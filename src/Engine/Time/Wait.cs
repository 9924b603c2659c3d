namespace Glow;

/// <summary>
/// What a step routine can yield besides null (the next frame), a condition, another routine, a scene load or a transfer.
/// It never changes, so it can be kept and yielded again, by any number of routines.
/// </summary>
public sealed class Wait
{
    /// <summary>A length that comes again finds the object of the last time here, so that waiting makes no garbage.</summary>
    static readonly Wait?[] kept = new Wait?[1024];

    Wait(WaitKind kind, double seconds = 0)
    {
        Kind = kind;
        Seconds = seconds;
    }

    internal WaitKind Kind { get; }
    internal double Seconds { get; }

    public static Wait FixedStep { get; } = new(WaitKind.FixedStep);
    public static Wait EndOfFrame { get; } = new(WaitKind.EndOfFrame);

    /// <summary>The first frame after so many scaled seconds; 0 still ends the frame.</summary>
    public static Wait For(double seconds) => Of(WaitKind.Scaled, seconds);

    public static Wait ForReal(double seconds) => Of(WaitKind.Real, seconds);

    /// <summary>Tests the condition once per frame, first in the next one.</summary>
    public static Func<bool> Until(Func<bool> condition) => condition;

    static Wait Of(WaitKind kind, double seconds)
    {
        ulong hash = (BitConverter.DoubleToUInt64Bits(seconds) + (ulong)kind) * 0x9E3779B97F4A7C15;
        ref var place = ref kept[hash >> 54];
        var wait = place;
        if (wait == null || wait.Kind != kind || wait.Seconds != seconds) place = wait = new Wait(kind, seconds);
        return wait;
    }
}

enum WaitKind { NextFrame, Scaled, Real, Until, FixedStep, EndOfFrame, Routine, Other }

/// <summary>Whatever a routine can wait for by yielding it: a transfer, a scene load. Asked once per frame.</summary>
public interface IWaitable
{
    bool IsFinished { get; }
}
