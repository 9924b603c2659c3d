namespace Mirelglow;

/// <summary>A condition of a quest was met.</summary>
/// <param name="index">Its place in the quest.</param>
public sealed record GameEventQuestConditionDone([property: Json] EQuestType questType, [property: Json] int index) : GameEvent
{
    public GameEventQuestConditionDone() : this(EQuestType.None, 0) { }

    public override GameEventKind GetEventType() => GameEventKind.QuestConditionDone;
    public override int GetHashCode() => Hash((int)questType % 1_000_000 * 1000 + index);
    public override string ToString() => $"Event[{GetEventType()},{EnumText.Name(questType)},{index}]";
}

/// <summary>A daily quest has reached its target.</summary>
/// <param name="type">As the server names it.</param>
public sealed record GameEventDailyQuestCompleted(string type) : GameEvent
{
    public override GameEventKind GetEventType() => GameEventKind.DailyQuestCompleted;
    public override string ToString() => $"Event[{GetEventType()}, {type}]";
}

/// <summary>The reward of a daily quest was given, and the quest is gone from the list.</summary>
public sealed record GameEventDailyQuestRewardCollected(string type) : GameEvent
{
    public override GameEventKind GetEventType() => GameEventKind.DailyQuestRewardCollected;
    public override string ToString() => $"Event[{GetEventType()}, {type}]";
}

public sealed record GameEventAchievementEarned(string id) : GameEvent
{
    public override GameEventKind GetEventType() => GameEventKind.AchievementEarned;
    public override string ToString() => $"Event[{GetEventType()}, {id}]";
}
