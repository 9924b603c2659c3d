using System.Collections;

namespace Glow;

/// <summary>One running step routine. When it has ended, the slot serves another.</summary>
sealed class Routine
{
    public int Run = 1;
    public Component? Owner;
    public IEnumerator? Steps;

    /// <summary>The next routine of the same component.</summary>
    public Routine? Next;
    public bool IsStepping;

    public WaitKind Waiting;
    public double Due;
    public Func<bool>? Condition;
    public RoutineHandle Awaited;

    /// <summary>The last routine that this one began by yielding it.</summary>
    public RoutineHandle Inner;
    public IWaitable? Thing;

    /// <summary>The pass during which the wait began.</summary>
    public long Since;
}

enum RoutinePass { FixedStep, Frame, EndOfFrame }
