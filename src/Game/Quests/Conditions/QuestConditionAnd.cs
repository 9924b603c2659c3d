/*
 * Joins two conditions into one that is met when both are. GetCurrentState does the judging, and
 * also stores and reports the result the first time both hold; Init merely calls it. Ask sends
 * questions about texts and buildings to the part that is still open. Each part has its own record
 * inside a QuestConditionProgressAnd.
 */
namespace Mirelglow;

/// <summary>Two conditions in one line, one after the other. Neither listens: they are judged when somebody asks.</summary>
public sealed class QuestConditionAnd(QuestCondition condition1, QuestCondition condition2) : QuestCondition
{
    public override QuestConditionState GetCurrentState(QuestConditionProgress? progress)
    {
        var both = progress as QuestConditionProgressAnd;
        if (!IsMet(condition1, both?.progress1) || !IsMet(condition2, both?.progress2)) return QuestConditionState.Active;
        // A stored Finished keeps later calls from reporting again. Without a record of the right
        // kind the answer is given, but nothing is stored or reported.
        if (both is { state: not QuestConditionState.Finished })
        {
            // Before the report, in which the quest asks again.
            both.SetState(QuestConditionState.Finished);
            StateChanged(QuestConditionState.Finished);
        }
        return QuestConditionState.Finished;
    }

    /// <summary>
    /// A part whose record says Finished is not asked again, so it counts even if it would no
    /// longer hold.
    /// </summary>
    static bool IsMet(QuestCondition part, QuestConditionProgress? progress) =>
        progress?.state == QuestConditionState.Finished || part.GetCurrentState(progress) == QuestConditionState.Finished;

    /// <summary>One that is met already has reported when it was asked.</summary>
    public override void Init(QuestConditionProgress? progress) => GetCurrentState(progress);

    /// <summary>The part that the player is at.</summary>
    T Ask<T>(QuestConditionProgress? progress, Func<QuestCondition, QuestConditionProgress?, T> question)
    {
        // While the first part is unmet it answers, even if the second is met already. From then
        // on the second answers, also when both are met.
        var both = progress as QuestConditionProgressAnd;
        return IsMet(condition1, both?.progress1) ? question(condition2, both?.progress2) : question(condition1, both?.progress1);
    }

    public override bool IsCompatibleWithProgress(QuestConditionProgress? progress) => progress is QuestConditionProgressAnd;

    public override QuestConditionProgress CreateProgressInstance(EQuestType questType) =>
        new QuestConditionProgressAnd(condition1.CreateProgressInstance(questType), condition2.CreateProgressInstance(questType));

    public override string? Validate() => condition1.Validate() ?? condition2.Validate();

    /// <summary>
    /// A building that could solve only the second part does not count until the first is met.
    /// </summary>
    public override bool CanBeSolvedInBuilding(QuestConditionProgress? progress, BuildingProgress building) =>
        Ask(progress, (part, record) => part.CanBeSolvedInBuilding(record, building));

    public override string? GetDescription(QuestConditionProgress? progress) =>
        Ask(progress, static (part, record) => part.GetDescription(record));

    public override string? GetDescriptionShort(QuestConditionProgress? progress) =>
        Ask(progress, static (part, record) => part.GetDescriptionShort(record));

    public override string ToString() => $"{condition1}{condition2}";
}
