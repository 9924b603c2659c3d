/*
 * Makes one quest depend on another, named by its type. GetCurrentState answers from the quest
 * manager when asked, while the handler on OnQuestResults reports the moment the awaited quest
 * comes up there.
 */
namespace Mirelglow;

/// <summary>Another quest was finished.</summary>
public sealed class QuestConditionQuestDone(EQuestType targetQuestType) : QuestCondition
{
    /// <summary>
    /// A quest with a progress record is judged by IsDone alone; the resulted quests are asked only
    /// when there is no record. A running, unfinished quest therefore gives false at once.
    /// </summary>
    public override QuestConditionState GetCurrentState(QuestConditionProgress? progress) =>
        StateOf(The.questManager.GetQuestProgress(targetQuestType)?.IsDone() ?? The.questManager.IsResultedQuest(targetQuestType));

    protected override void InitHandlers()
    {
        Free();
        QuestManager.OnQuestResults += OnQuestResults;
    }

    public override void Free() => QuestManager.OnQuestResults -= OnQuestResults;

    void OnQuestResults(EQuestType questType)
    {
        if (questType == targetQuestType) ReportMet();
    }

    public override bool IsCompatibleWithProgress(QuestConditionProgress? progress) => progress is QuestConditionProgressQuestDone;

    public override QuestConditionProgress CreateProgressInstance(EQuestType questType) =>
        new QuestConditionProgressQuestDone(QuestConditionState.Active);

    public override string? Validate() => FaultOf(targetQuestType);

    /// <summary>
    /// Null means no fault. QuestConditionQuests joins these answers for a whole list, where null
    /// adds nothing.
    /// </summary>
    internal static string? FaultOf(EQuestType quest) =>
        The.questSetup.GetQuestConfig(quest) == null ? "Unknown quest id " + EnumText.Name(quest) : null;

    public override string? GetDescription(QuestConditionProgress? progress) =>
        Localization.Format("QuestFinish", CitybuilderInterface.GetText(QuestLines.TitleKey(targetQuestType)));

    public override string ToString() => $"Done[{EnumText.Name(targetQuestType)}]";
}
