namespace Mirelglow;

/// <summary>A task for the day: what to reach and what it gives.</summary>
public sealed class DailyQuestConfig : IRecord
{
    [Json] public int questId;
    [Json] public string? questType, reward;
    [Json] public Reward? rewardItem;
    /// <summary>May go past the target.</summary>
    [Json] public int currentProgress, completedValue;
    /// <summary>Reached, and the reward not yet collected.</summary>
    [Json] public bool isCompleted;
    /// <summary>What it counts; not saved, the next answer of the server brings it.</summary>
    public GameEventKind eventType;
}
