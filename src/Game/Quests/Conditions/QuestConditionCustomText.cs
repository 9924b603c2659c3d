/*
 * Wraps a condition to give it other texts, images and tap action, which go to the base class,
 * while state, record, listening and validation are passed to the inner one. Without an inner
 * condition it is a mere text that stays Active.
 */
namespace Mirelglow;

/// <summary>Another condition, in words and pictures of its own.</summary>
public sealed class QuestConditionCustomText(QuestCondition? condition, [TextKey] string? text, [TextKey] string? tipText, string? image,
    string? tipImage, ActionProvider? action)
    : QuestCondition(image, tipImage, action, text, tipText)
{
    // The inner one reports, so it has to know for whom.
    public override void SetQuestType(EQuestType questType)
    {
        base.SetQuestType(questType);
        condition?.SetQuestType(questType);
    }

    public override void SetIndex(int index)
    {
        base.SetIndex(index);
        condition?.SetIndex(index);
    }

    /// <summary>
    /// The base version is left out on purpose of the forwarding: the inner condition checks the
    /// record, listens and reports under the same quest and index.
    /// </summary>
    public override void Init(QuestConditionProgress? progress) => condition?.Init(progress);
    public override void Free() => condition?.Free();

    public override QuestConditionState GetCurrentState(QuestConditionProgress? progress) =>
        condition?.GetCurrentState(progress) ?? QuestConditionState.Active;

    public override bool IsCompatibleWithProgress(QuestConditionProgress? progress) =>
        condition?.IsCompatibleWithProgress(progress) ?? true;

    /// <summary>
    /// The record is the inner condition's own kind, with no wrapper around it, so it can be handed
    /// on unchanged everywhere else.
    /// </summary>
    public override QuestConditionProgress CreateProgressInstance(EQuestType questType) =>
        condition?.CreateProgressInstance(questType) ?? base.CreateProgressInstance(questType);

    public override string? Validate() => condition?.Validate();

    public override bool CanBeSolvedInBuilding(QuestConditionProgress? progress, BuildingProgress building) =>
        condition?.CanBeSolvedInBuilding(progress, building) ?? false;

    /// <summary>
    /// The inner description is not used as a fallback: without popText there is no text at all,
    /// and GetView then makes no line.
    /// </summary>
    public override string? GetDescription(QuestConditionProgress? progress) =>
        popText == null ? null : CitybuilderInterface.GetText(popText);

    public override string ToString() => condition?.ToString() ?? popText ?? "";
}
