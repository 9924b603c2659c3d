namespace Mirelglow;

/// <summary>
/// Boosters that were bought or given outside the campaign, where another progress stands in for the player's. Those that are not used
/// there wait in the store until the player's own is back, also over a kill.
/// </summary>
public static class BoughtElsewhere
{
    static readonly SpellKind[] kinds = Enum.GetValues<SpellKind>();

    static string Key(SpellKind kind) => "boughtElsewhere" + EnumText.Name(kind);
    static int Count(SpellKind kind) => Store.Get(Key(kind), 0);

    static void Set(SpellKind kind, int count)
    {
        if (count > 0) Store.Set(Key(kind), count);
        else Store.Delete(Key(kind));
        FrameSave.Ask();
    }

    public static void Keep(SpellKind kind, int amount) => Set(kind, Count(kind) + amount);

    /// <summary>The stand-in's own are used first.</summary>
    public static void AfterUse(SpellKind kind, int left)
    {
        if (Count(kind) > left) Set(kind, left);
    }

    /// <summary>Puts them into another stand-in.</summary>
    public static void BringTo(ProgressAbstract standIn)
    {
        foreach (var kind in kinds)
            if (Count(kind) is > 0 and var count) standIn.Boosters[kind] = standIn.Boosters.GetValueOrDefault(kind) + count;
    }

    public static void BringHome(ProgressAbstract own)
    {
        if (!Array.Exists(kinds, static kind => Count(kind) > 0)) return;
        BringTo(own);
        foreach (var kind in kinds)
        {
            if (Count(kind) == 0) continue;
            own.NoteReceived(kind, Count(kind));
            Set(kind, 0);
        }
        Saves.SaveProgress();
    }
}
