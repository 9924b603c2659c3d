/*
 * Compares what the player holds with a required amount, and follows it both up and down. Init
 * installs one handler for changed amounts, which recomputes the state and reports it only when it
 * differs from the one in the quest's progress. Nothing is counted here: the figure comes fresh
 * from CitybuilderInterface each time. QuestConditionEmpty builds on this class with a collectible
 * of its own.
 */
namespace Mirelglow;

/// <summary>The player holds so much of something. What is spent again counts no more.</summary>
public class QuestConditionResourceGather(CollectibleKind collectible, int amount, string? image = null, string? tipImage = null,
    ActionProvider? action = null, [TextKey] string? text = null, [TextKey] string? tipText = null)
    : QuestCondition(image, tipImage, action, text, tipText)
{
    /// <summary>Reports each change between met and unmet.</summary>
    sealed class GameEventHandlerCollectibleAmountChanged(QuestConditionResourceGather questCondition) : GameEventHandler
    {
        public override void Handle(GameEvent? e)
        {
            if (e is not GameEventCollectiblesAmountChanged change || change.collectibleKind != questCondition.GetCollectible()) return;
            // The record is found by quest type and by this condition's index in the quest, so
            // that index must match the order of the saved conditions. Without a running quest or
            // a record there, the event is ignored.
            if (The.questManager.GetQuestProgress(
                questCondition.GetQuestType())?.conditions.ElementAtOrDefault(questCondition.GetIndex()) is not { } progress)
                return;
            var now = questCondition.GetCurrentState(progress);
            // With 5 needed, going from 4 to 5 reports met, 5 to 6 reports nothing, and 6 to 3
            // reports unmet.
            if (now != progress.GetState()) questCondition.StateChanged(now);
        }
    }

    /// <summary>
    /// Also marks whether the condition is listening. Removal needs the same instance that was
    /// installed, so it is kept until Free.
    /// </summary>
    GameEventHandlerCollectibleAmountChanged? handler;

    public CollectibleKind GetCollectible() => collectible;
    public int GetAmount() => amount;

    public override int QuestPopupBg => 2;

    /// <summary>Listens whatever was reached before: the player may spend what is gathered.</summary>
    public override void Init(QuestConditionProgress? progress) => InitHandlers();

    protected override void InitHandlers()
    {
        if (handler != null) return;
        handler = new GameEventHandlerCollectibleAmountChanged(this);
        The.gameEventManager.InstallEventHandler(GameEventKind.CollectibleAmountChanged, handler);
    }

    public override void Free()
    {
        if (handler == null) return;
        The.gameEventManager.RemoveEventHandler(GameEventKind.CollectibleAmountChanged, handler);
        handler = null;
    }

    /// <summary>
    /// None is never met, not even with an amount of 0.
    /// </summary>
    public override QuestConditionState GetCurrentState(QuestConditionProgress? progress) =>
        StateOf(collectible != CollectibleKind.None && CitybuilderInterface.GetCollectibleCount(collectible) >= amount);

    public override bool IsCompatibleWithProgress(QuestConditionProgress? progress) => progress is QuestConditionProgressResourceGather;

    public override QuestConditionProgress CreateProgressInstance(EQuestType questType) =>
        new QuestConditionProgressResourceGather(QuestConditionState.Active);

    public override string? GetDescription(QuestConditionProgress? progress) => CitybuilderInterface.GetText(EnumText.Name(collectible));

    /// <summary>
    /// The count isn't capped, so 12 held of 5 reads "12 / 5".
    /// </summary>
    public override string? GetProgressDescription(QuestConditionProgress? progress) =>
        $"{CitybuilderInterface.GetCollectibleCount(collectible)} / {amount}";

    public override string? GetImage(QuestCondition condition) => string.IsNullOrEmpty(popImage) ? EnumText.Name(collectible) : popImage;
    public override string ToString() => $"Gather[{EnumText.Name(collectible)}:{amount}]";
}
