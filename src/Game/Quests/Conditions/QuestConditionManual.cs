/*
 * Shows a fixed text and answers Active whenever its state is asked; it subscribes to no event, so
 * nothing in this class finishes it.
 */
namespace Mirelglow;

/// <summary>Only words: the story ends such a quest.</summary>
public sealed class QuestConditionManual([TextKey] string text) : QuestCondition
{
    public override QuestConditionState GetCurrentState(QuestConditionProgress? progress) => QuestConditionState.Active;
    public override string? GetDescription(QuestConditionProgress? progress) => CitybuilderInterface.GetText(text);
    public override string ToString() => "Manual[]";
}
