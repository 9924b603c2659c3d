namespace Mirelglow;

/// <summary>
/// Asks about quests that were finished and still wait for their results; one whose results were given counts as not done.
/// Asked before a quest starts, never waited for.
/// </summary>
public abstract class QuestConditionQuests(EQuestType[]? questTypes, bool mustBeDone) : QuestCondition
{
    public override QuestConditionState GetCurrentState(QuestConditionProgress? progress) =>
        StateOf(questTypes?.All(quest => (The.questManager.GetQuestProgress(quest)?.IsDone() ?? false) == mustBeDone) ?? true);

    public override string? Validate() =>
        string.Concat((questTypes ?? []).Select(QuestConditionQuestDone.FaultOf)) is { Length: > 0 } faults ? faults : null;

    public override string ToString() =>
        $"{(mustBeDone ? "Done" : "NotDone")}[{(questTypes == null ? "null" : string.Join(", ", questTypes.Select(EnumText.Name)))}]";
}

public sealed class QuestConditionQuestsDone(EQuestType[]? questTypes) : QuestConditionQuests(questTypes, mustBeDone: true);

public sealed class QuestConditionQuestsNotDone(EQuestType[]? questTypes) : QuestConditionQuests(questTypes, mustBeDone: false);

public sealed class QuestConditionQuestNotDone(EQuestType targetQuestType) : QuestConditionQuests([targetQuestType], mustBeDone: false);
