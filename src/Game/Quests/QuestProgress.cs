namespace Mirelglow;

/// <summary>A quest that was started: how far it and each of its conditions are.</summary>
public sealed class QuestProgress : IRecord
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

    public QuestConditionState GetState() => state;
    public void SetState(QuestConditionState newState) => state = newState;

    /// <summary>Also while it waits for its results.</summary>
    public bool IsDone() => state is QuestConditionState.Finished or QuestConditionState.FinishedAndResulted;

    /// <summary>None for a quest that this version no longer has.</summary>
    public QuestConfig? GetConfig() => The.questSetup.GetQuestConfig(questType);

    /// <summary>Whether all conditions are met now, whatever is remembered of them.</summary>
    public bool IsFinished()
    {
        if (GetConfig() is not { } config) return false;
        for (int i = 0; i < config.conditions.Length; i++)
            if (!IsFinishedCondition(i)) return false;
        return true;
    }

    public bool IsFinishedCondition(int index) =>
        GetConfig() is { } config && index >= 0 && index < config.conditions.Length
        && config.conditions[index].GetCurrentState(conditions.ElementAtOrDefault(index)) == QuestConditionState.Finished;

    /// <summary>Writes what is remembered of each condition, and how it stands now, to the log.</summary>
    public void DumpState()
    {
        Logger.d(LogPrefixKind.CityBuilder, $"{this}: {state}");
        foreach (var (condition, record) in (GetConfig()?.conditions ?? []).Zip(conditions))
            Logger.d(LogPrefixKind.CityBuilder, $"{condition} processed by {record}: {condition.GetCurrentState(record)}");
        Logger.d(LogPrefixKind.CityBuilder, "______");
    }

    public override string ToString() => GetConfig()?.ToString() ?? "";
}
