namespace Mirelglow;

// Where a quest stands: not started, running, finished and waiting for its results, or done.
public sealed partial class QuestManager
{
    public QuestConfig? GetQuestConfig(EQuestType questType) => The.questSetup.GetQuestConfig(questType);

    /// <summary>Quests that run or wait for their results; none before a save is loaded.</summary>
    public OrderedDictionary<EQuestType, QuestProgress>? GetAllQuestProgresses() => Story?.activeQuests;

    /// <summary>Quests whose results were given at least once.</summary>
    public OrderedDictionary<EQuestType, QuestStats>? GetAllQuestStats() => Story?.doneQuests;

    static CitybuilderProgress? Story
    {
        get
        {
            if (The.progress is { } progress) return progress.citybuilderProgress;
            Log.Error("No progress or cityBuilderProgress");
            return null;
        }
    }

    public QuestProgress? GetQuestProgress(EQuestType questType) => GetAllQuestProgresses()?.GetValueOrDefault(questType);
    public QuestStats? GetQuestStats(EQuestType questType) => GetAllQuestStats()?.GetValueOrDefault(questType);

    /// <summary>Also while it waits for its results.</summary>
    public bool IsCurrentQuest(EQuestType questType) => GetQuestProgress(questType) != null;

    /// <summary>Not while it waits for its results.</summary>
    public bool IsActiveQuest(EQuestType questType) => GetQuestProgress(questType)?.GetState() == QuestConditionState.Active;

    /// <summary>Its results were given, though it may run again.</summary>
    public bool IsFinishedQuest(EQuestType questType) => GetAllQuestStats()?.ContainsKey(questType) ?? false;
    public bool IsResultedQuest(EQuestType questType) => GetQuestStats(questType) != null;
    public bool IsNotStartedQuest(EQuestType questType) => !IsCurrentQuest(questType) && !IsResultedQuest(questType);

    /// <summary>As the player counts them: without the hidden ones.</summary>
    public int GetActiveQuestCount() => GetAllQuestProgresses()?.Values.Count(quest => quest.GetConfig() is { visible: true }) ?? 0;

    public int GetDoneConditionCount(EQuestType questType) => CountConditions(questType, starsCount: false);

    /// <summary>Here conditions on stars count as met.</summary>
    public int GetDoneConditionCountStars(EQuestType questType) => CountConditions(questType, starsCount: true);

    /// <summary>For developers: writes where the quest stands to the log.</summary>
    public void DumpQuestState(EQuestType questType)
    {
        if (GetQuestProgress(questType) is { } quest) quest.DumpState();
        else Logger.d(LogPrefixKind.CityBuilder, $"{GetQuestConfig(questType)}: not active");
    }

    int CountConditions(EQuestType questType, bool starsCount)
    {
        if (GetQuestProgress(questType) is not { } quest) return 0;
        int count = 0;
        var conditions = quest.GetConfig()?.conditions ?? [];
        for (int i = 0; i < conditions.Length; i++)
            if (starsCount && conditions[i] is QuestConditionStars || quest.IsFinishedCondition(i)) count++;
        return count;
    }
}
