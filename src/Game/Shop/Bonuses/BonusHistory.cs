namespace Mirelglow;

/// <summary>When a bonus of the game itself was last given.</summary>
public sealed class BonusHistory : IRecord
{
    /// <summary>UTC of a <see cref="Timestamp"/>.</summary>
    [Json] public DateTime lastUsed;
    /// <summary>The days of the present row that have been counted.</summary>
    [Json] public int chainedUse;
    [Json] public bool oneTimeAllowed;

    public BonusHistory() { }

    public BonusHistory(DateTime lastUsed, int chainedUse) => (this.lastUsed, this.chainedUse) = (lastUsed, chainedUse);
}

/// <summary>The histories of all bonuses, by their ids.</summary>
public sealed class BonusHistoryHolder : IRecord
{
    [Json] public Dictionary<string, BonusHistory>? histories;

    public void AddHistory(string name, BonusHistory history) => (histories ??= [])[name] = history;
    public BonusHistory? GetHistory(string name) => histories?.GetValueOrDefault(name);
}
