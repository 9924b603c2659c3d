namespace Mirelglow;

// Between the loading of two saves the conditions of running quests listen.
public sealed partial class QuestManager
{
    /// <summary>A save was loaded.</summary>
    public void Init()
    {
        if (isInitialized) return;
        isInitialized = true;
        if (GetAllQuestProgresses() is not { } active) return;
        ValidateProgresses();
        // A copy: a condition that is met may end its quest and start the next.
        foreach (var quest in active.Values.ToArray())
            if (!quest.IsDone()) InitConditions(quest);
    }

    /// <summary>Another save will be loaded, or the same again.</summary>
    public void Reset()
    {
        if (!isInitialized) return;
        isInitialized = false;
        foreach (var quest in The.progress?.citybuilderProgress.activeQuests.Values.ToArray() ?? [])
            if (!quest.IsDone())
                foreach (var condition in quest.GetConfig()?.conditions ?? []) condition.Free();
    }

    /// <summary>Brings saved quests in line with the quest table of this version.</summary>
    public void ValidateProgresses()
    {
        if (GetAllQuestProgresses() is not { } active) return;
        foreach (var (questType, quest) in active.ToArray())
        {
            if (GetQuestConfig(questType) is { } config)
            {
                Repair(questType, quest, config.conditions);
                continue;
            }
            active.Remove(questType);
            Log.Error("Removing old quest: " + EnumText.Name(questType));
        }
    }

    /// <summary>Mends running quests whose conditions are met without having said so. Play never needs it.</summary>
    public void RecheckActiveQuests()
    {
        // After the walk: a quest that ends leaves the table.
        var mended = GetAllQuestProgresses()?.Where(entry => Recheck(entry.Key, entry.Value)).Select(entry => entry.Key).ToList();
        foreach (var questType in mended ?? []) OnQuestUpdate(questType);
    }

    bool Recheck(EQuestType questType, QuestProgress quest)
    {
        if (quest.GetState() != QuestConditionState.Active || GetQuestConfig(questType) is not { } config) return false;
        bool hasChanged = false;
        for (int i = 0; i < Math.Min(config.conditions.Length, quest.conditions.Count); i++)
        {
            if (quest.conditions[i] == null)
            {
                quest.conditions[i] = config.conditions[i].CreateProgressInstance(questType);
                Logger.e(LogPrefixKind.CityBuilder, $"Recheck: quest {questType}, condition progress {i}: was null!");
            }
            var record = quest.conditions[i]!;
            if (record.GetState() != QuestConditionState.Active || !quest.IsFinishedCondition(i)) continue;
            record.SetState(QuestConditionState.Finished);
            Logger.e(LogPrefixKind.CityBuilder, $"Recheck: quest {questType}, condition {i}: {record}");
            hasChanged = true;
        }
        return hasChanged;
    }

    static void Repair(EQuestType questType, QuestProgress quest, QuestCondition[] conditions)
    {
        if (quest.conditions.Count > conditions.Length)
            quest.conditions.RemoveRange(conditions.Length, quest.conditions.Count - conditions.Length);
        for (int i = 0; i < conditions.Length; i++)
        {
            if (i == quest.conditions.Count)
            {
                quest.conditions.Add(conditions[i].CreateProgressInstance(questType));
                Log.Error($"Adding new condition progress for quest {EnumText.Name(questType)} with index {i}");
            }
            else if (!conditions[i].IsCompatibleWithProgress(quest.conditions[i]))
            {
                var old = quest.conditions[i];
                var made = quest.conditions[i] = conditions[i].CreateProgressInstance(questType);
                Log.Error($"Changing condition progress type from {old?.GetType().Name} to {made.GetType().Name} for index {i}");
            }
        }
    }
}
