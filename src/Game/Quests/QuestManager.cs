namespace Mirelglow;

public delegate void OnQuestHandler(EQuestType questType);

/// <summary>
/// Starts quests, hears of their conditions, ends them and gives their results. All that it knows of them stands in the save.
/// </summary>
public sealed partial class QuestManager
{
    public const string AnalyticsEventName = "Quests";

    sealed class Events
    {
        public OnQuestHandler? QuestStart, QuestFinish, QuestResults;
    }

    sealed class BeforeLoadedProgressHandler : IGameHander
    {
        public void Handle(GameEvent e) => The.questManager.Reset();
    }

    sealed class ProgressLoadedHandler : IGameHander
    {
        public void Handle(GameEvent e) => The.questManager.Init();
    }

    static Events State => Host.Current.State<Events>();

    public static event OnQuestHandler OnQuestStart { add => State.QuestStart += value; remove => State.QuestStart -= value; }
    public static event OnQuestHandler OnQuestFinish { add => State.QuestFinish += value; remove => State.QuestFinish -= value; }
    /// <summary>The results of a finished quest were given.</summary>
    public static event OnQuestHandler OnQuestResults { add => State.QuestResults += value; remove => State.QuestResults -= value; }

    /// <summary>The conditions of the loaded quests listen.</summary>
    bool isInitialized;

    public QuestManager()
    {
        The.gameEventManager.InstallEventHandler(GameEventKind.BeforeProgressLoad, new BeforeLoadedProgressHandler());
        The.gameEventManager.InstallEventHandler(GameEventKind.ProgressLoaded, new ProgressLoadedHandler());
    }

    /// <summary>None when it may not start now.</summary>
    public QuestProgress? StartQuest(EQuestType questType)
    {
        if (GetAllQuestProgresses() is not { } active) return null;
        if (GetQuestProgress(questType) is { } running)
        {
            Logger.w(LogPrefixKind.CityBuilder, "Trying to start already active " + running);
            return running;
        }
        if (!IsAllowedToStart(questType) || GetQuestConfig(questType) is not { } config) return null;

        var conditions = config.conditions.Select(condition => condition.CreateProgressInstance(questType));
        var quest = new QuestProgress(questType, QuestConditionState.Active, conditions);
        active[questType] = quest;
        Logger.d(LogPrefixKind.CityBuilder, "Start " + config);
        QuestReceived.ReportQuestReceived(EnumText.Name(questType));
        // One that is met already reports at once, so the quest may end in here.
        InitConditions(quest);
        config.onStart?.Invoke();
        State.QuestStart?.Invoke(questType);
        Saves.SaveProgress();
        return quest;
    }

    public bool IsAllowedToStart(EQuestType questType)
    {
        if (GetQuestConfig(questType) is { } config)
            return config.preconditions?.All(condition => condition.GetCurrentState(null) == QuestConditionState.Finished) ?? true;
        Logger.e(LogPrefixKind.CityBuilder, "Unknown quest id " + EnumText.Name(questType));
        return false;
    }

    /// <summary>A condition has changed.</summary>
    public void OnQuestUpdate(EQuestType questType, int index, QuestConditionState state)
    {
        if (GetQuestProgress(questType) is not { } quest)
        {
            Logger.e(LogPrefixKind.CityBuilder, "Trying to update progress of null quest " + EnumText.Name(questType));
            return;
        }
        quest.conditions.ElementAtOrDefault(index)?.SetState(state);
        if (state == QuestConditionState.Finished)
        {
            The.gameEventManager.Fire(new GameEventQuestConditionDone(questType, index));
            QuestCompleted.ReportQuestCompleted(EnumText.Name(questType));
        }
        OnQuestUpdate(questType);
    }

    /// <summary>Ends the quest when all its conditions are met.</summary>
    public void OnQuestUpdate(EQuestType questType)
    {
        if (GetQuestProgress(questType) is not { } quest)
        {
            Logger.e(LogPrefixKind.CityBuilder, "Trying to update progress of null quest " + EnumText.Name(questType));
            return;
        }
        // One event may reach several of its conditions, and the first has ended it then.
        if (!quest.IsDone() && quest.IsFinished()) FinishQuest(questType);
        Saves.SaveProgress();
    }

    /// <summary>Ends a quest whatever its conditions say: the story does so too.</summary>
    public void FinishQuest(EQuestType questType)
    {
        var config = GetQuestConfig(questType);
        foreach (var condition in config?.conditions ?? []) condition.Free();
        if (GetQuestProgress(questType) is not { } quest) return;

        Logger.d(LogPrefixKind.CityBuilder, "Finish " + quest);
        StatisticCollector.SendEventHit(AnalyticsEventName, "Finish", EnumText.Name(questType), -1);
        quest.SetState(QuestConditionState.Finished);
        foreach (var handler in config?.onFinish ?? []) handler.Handle(null);
        State.QuestFinish?.Invoke(questType);
        Saves.SaveProgress();
    }

    /// <summary>Gives what a finished quest brings; mostly the next quest of its chain.</summary>
    public void ProcessQuestResults(EQuestType questType)
    {
        if (GetQuestProgress(questType) is not { } quest || GetAllQuestStats() is not { } done) return;
        if (quest.GetState() != QuestConditionState.Finished)
        {
            Logger.e(LogPrefixKind.CityBuilder, $"Try to process results for quest {EnumText.Name(questType)} in state {quest.GetState()}");
            return;
        }
        Logger.d(LogPrefixKind.CityBuilder, "Results " + quest);
        GetAllQuestProgresses()!.Remove(questType);
        if (!done.TryGetValue(questType, out var stats)) done[questType] = stats = new QuestStats();
        stats.doneCount++;
        stats.doneTimestamp = Utils.GetUnixTime();
        foreach (var handler in GetQuestConfig(questType)?.results ?? []) handler.Handle(null);
        State.QuestResults?.Invoke(questType);
        Saves.SaveProgress();
    }

    static void InitConditions(QuestProgress quest)
    {
        var conditions = quest.GetConfig()?.conditions ?? [];
        // The first that reports may end the quest, and the others must then not begin to listen.
        for (int i = 0; i < conditions.Length && !quest.IsDone(); i++)
            conditions[i].Init(quest.conditions.ElementAtOrDefault(i));
    }
}
