namespace Glow;

/// <summary>One run's calls that wait for their scaled time, in the order in which they fall due.</summary>
sealed class DelayedCalls(ClockState clock)
{
    readonly List<Call> calls = [];
    long lastNumber;

    record struct Call(Component Owner, Action Method, double Due, long Number);

    public void Add(Component owner, Action method, float seconds)
    {
        if (owner.HasStopped)
        {
            Log.Error($"Cannot call {method.Method.Name} later: {owner.Name} is gone.", owner);
            return;
        }
        calls.Add(new Call(owner, method, clock.Scaled + seconds - ClockState.Tolerance, ++lastNumber));
        owner.DelayedCalls++;
    }

    public void Cancel(Component owner, Action method)
    {
        for (int i = calls.Count - 1; i >= 0; i--)
            if (ReferenceEquals(calls[i].Owner, owner) && calls[i].Method == method) Take(i);
    }

    public void CancelAll(Component owner)
    {
        for (int i = calls.Count - 1; i >= 0 && owner.DelayedCalls > 0; i--)
            if (ReferenceEquals(calls[i].Owner, owner)) Take(i);
    }

    public void Run()
    {
        // Calls that these calls add wait for the next frame, or two could hand each other on for ever.
        long newest = lastNumber;
        while (true)
        {
            int next = -1;
            for (int i = 0; i < calls.Count; i++)
            {
                var call = calls[i];
                if (call.Due > clock.Scaled || call.Number > newest) continue;
                if (next < 0 || (call.Due, call.Number).CompareTo((calls[next].Due, calls[next].Number)) < 0) next = i;
            }
            if (next < 0) return;
            var (owner, method, _, _) = Take(next);
            try { method(); }
            catch (Exception error) { Log.Exception(error, owner); }
        }
    }

    Call Take(int index)
    {
        var call = calls[index];
        calls.RemoveAt(index);
        call.Owner.DelayedCalls--;
        return call;
    }
}
