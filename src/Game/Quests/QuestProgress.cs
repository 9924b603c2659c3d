namespace Mirelglow;

/// <summary>A quest that was started: how far it and each of its conditions are.</summary>
public sealed partial class QuestProgress : IRecord
{
    [Json] public EQuestType questType;
    [Json] public QuestConditionState state;
    /// <summary>In the order of the quest's conditions; one may be none.</summary>
    [Json] public List<QuestConditionProgress?> conditions = [];
    /// <summary>Unix seconds.</summary>
    [Json] public int startedTime = Utils.GetUnixTime();

    public QuestProgress() { }

    public QuestProgress(EQuestType questType, QuestConditionState state, IEnumerable<QuestConditionProgress?> conditions)
    {
        this.questType = questType;
        this.state = state;
        this.conditions = [.. conditions];
    }
}

/// <summary>How often a quest was done.</summary>
public sealed class QuestStats : IRecord
{
    [Json] public int doneCount;
    /// <summary>Unix seconds of the last time.</summary>
    [Json] public int doneTimestamp;
}
