namespace Mirelglow;

/// <summary>How often a quest was done.</summary>
public sealed class QuestStats : IRecord
{
    [Json] public int doneCount;
    /// <summary>Unix seconds of the last time.</summary>
    [Json] public int doneTimestamp;
}
