namespace Glow;

/// <summary>Names one run of a routine. The slot is used again, so the handle remembers which run it belongs to.</summary>
public readonly record struct RoutineHandle
{
    readonly Routine? slot;
    readonly int run;

    internal RoutineHandle(Routine slot)
    {
        this.slot = slot;
        run = slot.Run;
    }

    public bool IsRunning => slot != null && slot.Run == run;

    public void Stop()
    {
        if (IsRunning) Host.Current.Routines.End(slot!);
    }
}
