namespace Glow;

/// <summary>
/// Something that stands still while anybody holds it. A hold ends when it is disposed, and with its component at the latest,
/// as that one's routines do: <c>using var hold = falls.Hold(this);</c> holds for the rest of a routine, however it ends.
/// </summary>
/// <param name="whole">Who holds this holds every part of it.</param>
public sealed class Holds(string name, Holds? whole = null)
{
    readonly List<HoldSlot> taken = [];
    readonly Stack<HoldSlot> free = new();

    /// <summary>Called whenever a hold has begun or ended.</summary>
    public Action? Changed { get; init; }

    /// <summary>Called when a component has let go of its last hold here and lives on.</summary>
    public Action<Component>? Freed { get; init; }

    public int Count => taken.Count + (whole?.Count ?? 0);
    public bool Any => Count > 0;

    /// <param name="owner">None for who lets go by <see cref="LetGo"/>.</param>
    public Hold Hold(Component? owner)
    {
        if (owner is { IsLeaving: true }) return default;
        var slot = free.TryPop(out var used) ? used : new HoldSlot(this);
        taken.Add(slot);
        if (owner is not null) (slot.Owner, slot.Next, owner.FirstHold) = (owner, owner.FirstHold, slot);
        var hold = new Hold(slot);
        Changed?.Invoke();
        return hold;
    }

    /// <summary>Ends the latest hold without an owner, if there is one.</summary>
    public void LetGo()
    {
        if (taken.FindLast(static slot => slot.Owner is null) is { } slot) End(slot);
    }

    public void LetAllGo()
    {
        while (taken is [.., var last]) End(last);
    }

    public bool IsHeldBy(Component owner)
    {
        for (var slot = owner.FirstHold; slot != null; slot = slot.Next)
            if (slot.Holds == this) return true;
        return false;
    }

    internal void End(HoldSlot slot)
    {
        var owner = slot.Owner;
        if (owner is not null) Unlink(owner, slot);
        slot.Run++;
        taken.Remove(slot);
        free.Push(slot);
        Changed?.Invoke();
        if (Freed != null && owner is { IsLeaving: false } && !IsHeldBy(owner)) Freed(owner);
    }

    static void Unlink(Component owner, HoldSlot slot)
    {
        ref var place = ref owner.FirstHold;
        while (place != slot) place = ref place!.Next;
        place = slot.Next;
        (slot.Owner, slot.Next) = (null, null);
    }

    /// <summary>The name, and who holds it.</summary>
    public override string ToString() =>
        $"{name} held by {(taken.Count == 0 ? "nobody" : string.Join(", ", taken.Select(static slot => slot.Owner?.ToString() ?? "somebody")))}";
}

/// <summary>One hold. When it has ended, the slot serves another.</summary>
sealed class HoldSlot(Holds holds)
{
    public readonly Holds Holds = holds;
    public int Run;
    public Component? Owner;

    /// <summary>The next hold of the same component.</summary>
    public HoldSlot? Next;
}

/// <summary>Lets go when it is disposed. A second time does nothing.</summary>
public readonly record struct Hold : IDisposable
{
    readonly HoldSlot? slot;
    readonly int run;

    internal Hold(HoldSlot slot) => (this.slot, run) = (slot, slot.Run);

    public bool IsOn => slot != null && slot.Run == run;

    public void Dispose()
    {
        if (IsOn) slot!.Holds.End(slot);
    }
}
