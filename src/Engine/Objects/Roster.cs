namespace Glow;

/// <summary>
/// A list of components that is walked every frame. Who joins or leaves does so at the next walk, so a walk is never
/// disturbed; whoever may have left must be tested during the walk.
/// </summary>
abstract class Roster
{
    /// <summary>Its place in <see cref="Component.Rosters"/>, which tells who is listed already.</summary>
    public required ulong Bit { get; init; }

    /// <summary>Only components whose start has run are listed.</summary>
    public required bool NeedsStart { get; init; }

    /// <summary>Somebody on the list was switched off.</summary>
    public bool HasLeavers;

    public abstract void Join(Component component);

    /// <summary>Keeps nobody who has left, however long nobody walks the list. Only between frames: no walk may be under way.</summary>
    public abstract void Forget();

    public abstract bool Takes(ComponentKind kind);
}

sealed class Roster<T> : Roster where T : Component
{
    readonly List<T> joining = [];
    T[] members = new T[16];
    T[] spare = new T[16];
    int count;

    /// <summary>For lists that only those with this hook join.</summary>
    public Hook? Hook { get; init; }

    public override bool Takes(ComponentKind kind) => Hook is { } hook ? kind.Has(hook) : typeof(T).IsAssignableFrom(kind.Type);

    public override void Join(Component component)
    {
        if ((component.Rosters & Bit) != 0) return;
        component.Rosters |= Bit;
        joining.Add((T)component);
    }

    /// <summary>By hook order, then by age.</summary>
    public ReadOnlySpan<T> Members()
    {
        if (HasLeavers || joining.Count > 0) Update();
        return members.AsSpan(0, count);
    }

    public override void Forget()
    {
        Update();
        Array.Clear(spare);
    }

    void Update()
    {
        // The new list goes into the spare array, because a walk over the old one may be under way.
        HasLeavers = false;
        if (spare.Length < count + joining.Count) spare = new T[Math.Max(count + joining.Count, spare.Length * 2)];
        if (joining.Count > 1) joining.Sort(static (a, b) => a.Rank.CompareTo(b.Rank));
        int kept = 0, next = 0;
        for (int i = 0; i < count; i++)
        {
            var member = members[i];
            while (next < joining.Count && joining[next].Rank < member.Rank) Keep(joining[next++], ref kept);
            Keep(member, ref kept);
        }
        while (next < joining.Count) Keep(joining[next++], ref kept);
        joining.Clear();
        Array.Clear(spare, kept, spare.Length - kept);
        (members, spare) = (spare, members);
        count = kept;
    }

    void Keep(T member, ref int kept)
    {
        if (member.IsOn) spare[kept++] = member;
        else member.Rosters &= ~Bit;
    }
}
