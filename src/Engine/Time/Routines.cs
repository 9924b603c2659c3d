using System.Collections;

namespace Glow;

/// <summary>One run's routines. They resume in the order in which they were started.</summary>
sealed class Routines(ClockState clock)
{
    readonly List<Routine> running = [];
    readonly Stack<Routine> free = new();
    long frameStart, pass;
    bool someEnded;

    public RoutineHandle Start(Component owner, IEnumerator steps, string call)
    {
        if (owner.HasStopped || !owner.Owner.ActiveInTree)
        {
            Log.Error($"Cannot start {call}: {owner.Name} is {(owner.HasStopped ? "gone" : "not active")}.", owner);
            return default;
        }
        var routine = Enter(owner, steps);
        var handle = new RoutineHandle(routine);
        Resume(routine);
        return handle;
    }

    Routine Enter(Component owner, IEnumerator steps)
    {
        var routine = free.TryPop(out var used) ? used : new Routine();
        routine.Owner = owner;
        routine.Steps = steps;
        routine.Next = owner.FirstRoutine;
        owner.FirstRoutine = routine;
        running.Add(routine);
        return routine;
    }

    /// <summary>A wait for the next frame that begins after this call does not end before the next one.</summary>
    public void BeginFrame() => frameStart = ++pass;

    public void Resume(RoutinePass moment)
    {
        pass++;
        for (int i = 0, count = running.Count; i < count; i++)
            if (running[i].Owner is not null && IsDue(running[i], moment)) Resume(running[i]);
        // Who waits for a routine goes on in the frame in which that one ends.
        while (someEnded && moment != RoutinePass.FixedStep)
        {
            someEnded = false;
            for (int i = 0; i < running.Count; i++)
                if (running[i] is { Owner: not null, Waiting: WaitKind.Routine, Awaited.IsRunning: false }) Resume(running[i]);
            if (!someEnded) FreeEnded();
        }
    }

    bool IsDue(Routine routine, RoutinePass moment)
    {
        if (moment == RoutinePass.FixedStep) return routine.Waiting == WaitKind.FixedStep && routine.Since < pass;
        if (moment == RoutinePass.EndOfFrame) return routine.Waiting == WaitKind.EndOfFrame && routine.Since < pass;
        switch (routine.Waiting)
        {
            case WaitKind.FixedStep or WaitKind.EndOfFrame: return false;
            case WaitKind.Routine: return !routine.Awaited.IsRunning;
            case WaitKind.Other: return routine.Thing!.IsFinished;
        }
        if (routine.Since >= frameStart) return false;
        return routine.Waiting switch
        {
            WaitKind.Scaled => clock.Scaled >= routine.Due,
            WaitKind.Real => clock.Real >= routine.Due,
            WaitKind.Until => Holds(routine),
            _ => true,
        };
    }

    bool Holds(Routine routine)
    {
        int run = routine.Run;
        try
        {
            return routine.Condition!() && routine.Run == run;
        }
        catch (Exception error)
        {
            Log.Exception(error, routine.Owner);
            if (routine.Run == run) End(routine);
            return false;
        }
    }

    void Resume(Routine routine)
    {
        int run = routine.Run;
        var owner = routine.Owner!;
        var steps = routine.Steps!;
        routine.IsStepping = true;
        bool goesOn = true, waits = false;
        while (goesOn && !waits && routine.Run == run)
        {
            try
            {
                goesOn = steps.MoveNext();
            }
            catch (Exception error)
            {
                Log.Exception(error, owner);
                goesOn = false;
            }
            if (goesOn && routine.Run == run) waits = BeginWait(routine, steps.Current);
        }
        routine.IsStepping = false;
        // Who was stopped while it ran has now reached its next wait.
        if (routine.Run != run) Close(steps, owner);
        else if (!goesOn) End(routine);
    }

    /// <summary>False when there is nothing to wait for any more.</summary>
    bool BeginWait(Routine routine, object? wish)
    {
        routine.Since = pass;
        switch (wish)
        {
            case null:
                routine.Waiting = WaitKind.NextFrame;
                return true;
            case Wait wait:
                routine.Waiting = wait.Kind;
                routine.Due = (wait.Kind == WaitKind.Real ? clock.Real : clock.Scaled) + wait.Seconds - ClockState.Tolerance;
                return true;
            case Func<bool> condition:
                routine.Waiting = WaitKind.Until;
                routine.Condition = condition;
                return true;
            case RoutineHandle handle:
                routine.Waiting = WaitKind.Routine;
                routine.Awaited = handle;
                return handle.IsRunning;
            case IEnumerator steps:
                // It is known before its first stretch, which may already stop this routine and so both.
                var inner = Enter(routine.Owner!, steps);
                var handleOfInner = new RoutineHandle(inner);
                routine.Waiting = WaitKind.Routine;
                routine.Inner = routine.Awaited = handleOfInner;
                Resume(inner);
                return handleOfInner.IsRunning;
            case IWaitable thing:
                routine.Waiting = WaitKind.Other;
                routine.Thing = thing;
                return !thing.IsFinished;
            default:
                Log.Error($"A routine cannot wait for {wish}: it goes on in the next frame.", routine.Owner);
                routine.Waiting = WaitKind.NextFrame;
                return true;
        }
    }

    /// <summary>Ends also the inner routine that it began by yielding it, and that one first.</summary>
    public void End(Routine routine)
    {
        var owner = routine.Owner!;
        var steps = routine.Steps!;
        var inner = routine.Inner;
        Unlink(owner, routine);
        routine.Run++;
        routine.Owner = null;
        routine.Steps = null;
        routine.Condition = null;
        routine.Thing = null;
        routine.Inner = default;
        someEnded = true;
        inner.Stop();
        if (!routine.IsStepping) Close(steps, owner);
    }

    /// <summary>Runs the finally blocks of a routine that was stopped half way.</summary>
    static void Close(IEnumerator steps, Component owner)
    {
        try { (steps as IDisposable)?.Dispose(); }
        catch (Exception error) { Log.Exception(error, owner); }
    }

    static void Unlink(Component owner, Routine routine)
    {
        ref var place = ref owner.FirstRoutine;
        while (place != routine) place = ref place!.Next;
        place = routine.Next;
        routine.Next = null;
    }

    void FreeEnded()
    {
        int kept = 0;
        for (int i = 0; i < running.Count; i++)
        {
            if (running[i].Owner is not null) running[kept++] = running[i];
            else free.Push(running[i]);
        }
        running.RemoveRange(kept, running.Count - kept);
    }

    public void StopAll(Component owner)
    {
        while (owner.FirstRoutine is { } routine) End(routine);
    }
}
