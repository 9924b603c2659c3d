namespace Glow;

/// <summary>
/// What a step routine can yield besides null (the next frame), another routine's handle, a scene load or a transfer.
/// The objects are kept and used again, so a wait makes no garbage: yield them at once and keep none.
/// </summary>
public abstract class Wait
{
    public static Wait FixedStep => throw new NotImplementedException();
    public static Wait EndOfFrame => throw new NotImplementedException();

    /// <summary>The first frame after so many scaled seconds; 0 still ends the frame.</summary>
    public static Wait For(double seconds) => throw new NotImplementedException();
    public static Wait ForReal(double seconds) => throw new NotImplementedException();

    /// <summary>Tests the condition once per frame.</summary>
    public static Wait Until(Func<bool> condition) => throw new NotImplementedException();
}

/// <summary>Names one run of a routine. The slot is used again, so the handle remembers which run it belongs to.</summary>
public readonly record struct RoutineHandle
{
    public bool IsRunning => throw new NotImplementedException();
    public void Stop() => throw new NotImplementedException();
}

/// <summary>Whatever a routine can wait for by yielding it: a transfer, a scene load. Asked once per frame.</summary>
public interface IWaitable
{
    bool IsFinished { get; }
}
