/*
 * Checks the player's spendable stars against a required number. The count is read afresh for each
 * question, so spending stars can make a met condition unmet: with 3 required, 3 stars meet it and
 * 2 don't. It subscribes to nothing itself, so it answers only when asked.
 */
namespace Mirelglow;

/// <summary>The player has so many stars to spend. Lists of conditions don't show it.</summary>
public sealed class QuestConditionStars(int starsRequired, string? image = null, string? tipImage = null,
    ActionProvider? action = null, [TextKey] string? text = null, [TextKey] string? tipText = null)
    : QuestCondition(image, tipImage, action, text, tipText)
{
    public int GetRequired() => starsRequired;

    public override bool Visible => false;

    public override QuestConditionState GetCurrentState(QuestConditionProgress? progress) =>
        StateOf(ProgressLogic.GetSpendableStars() >= starsRequired);

    public override string? GetDescription(QuestConditionProgress? progress) => "STARS";

    public override string? GetProgressDescription(QuestConditionProgress? progress) =>
        $"{ProgressLogic.GetSpendableStars()} / {starsRequired}";

    public override string? GetImage(QuestCondition condition) => string.IsNullOrEmpty(popImage) ? "star" : popImage;
}
