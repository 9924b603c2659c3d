namespace Mirelglow;

/// <summary>A task for the day: what to reach and what it gives.</summary>
public sealed class DailyQuestConfig : IRecord
{
    [Json] public int questId;
    /// <summary>Its name, by which the server calls it too.</summary>
    [Json, TextKey("", "_description")] public string? questType;
    [Json] public string? reward;
    [Json] public Reward? rewardItem;
    /// <summary>The server's, counted from 1970, on which it was dealt; 0 in old saves.</summary>
    [Json] public int day;
    /// <summary>May go past the target.</summary>
    [Json] public int currentProgress, completedValue;
    /// <summary>Reached, and the reward not yet collected.</summary>
    [Json] public bool isCompleted;

    /// <summary>What it counts, and how. Not saved: the next answer of the server brings them.</summary>
    public GameEventKind eventType;
    public GameEventHandler? eventHandler;

    public DailyQuestConfig() { }

    public DailyQuestConfig(int questId, [TextKey("", "_description")] string? questType, Reward? rewardItem, int currentProgress,
        int completedValue, GameEventKind eventType = default, GameEventHandler? eventHandler = null)
    {
        this.questId = questId;
        this.questType = questType;
        this.rewardItem = rewardItem;
        this.currentProgress = currentProgress;
        this.completedValue = completedValue;
        this.eventType = eventType;
        this.eventHandler = eventHandler;
    }

    public GameEventKind GetEventType() => eventType;
    public GameEventHandler? GetEventHandler() => eventHandler;

    /// <summary>How much of the target a count is, from 0 to 1.</summary>
    public float ShareOf(int count) => Math.Clamp((float)count / Math.Max(1, completedValue), 0, 1);

    public override string ToString() =>
        $"questName: {questType}, Reward: {rewardItem}, currentProgress: {currentProgress}, completedProgress: {completedValue}, "
        + $"questId: {questId}, isCompleted: {isCompleted}";
}
