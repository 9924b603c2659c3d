/*
 * Turns short calls into rules of the story. Each helper builds the event to wait for and sends it
 * through On to the container, which hands back the GameEventConfig that the chapter hangs its
 * steps on. Chapters built with one container add to one set of rules, so the order in which they
 * are constructed is the order in which their rules arrive.
 */
namespace Mirelglow;

/// <summary>
/// A chapter of the story. Its constructor says what happens when:
/// <code>OnWorldMapOpenLocal(Campaign.FirstCampaign, 1).HappensOnce(Action(_ => ShowCauldron()));</code>
/// </summary>
public abstract class GameEventSetupCitybuilder(GameEventHandlerContainer gameEventHandlerContainer)
    : GameEventSetupAbstract(gameEventHandlerContainer)
{
    /// <summary>
    /// Kept by the current Host and not in a static field, so the step that leaves an action and
    /// the one that takes it must run under the same Host.
    /// </summary>
    sealed class HandOver
    {
        /// <summary>
        /// Null until a step sets it, so whoever takes it must allow for null. There is one place
        /// only: a second action replaces the first, and reading does not clear it.
        /// </summary>
        public Action? Action;
    }

    /// <summary>One step leaves here what a later one runs.</summary>
    public static Action? action { get => Host.Current.State<HandOver>().Action; set => Host.Current.State<HandOver>().Action = value; }

    protected GameEventConfig OnSlotUsed(int slotId) => On(new GameEventSlotUsed(slotId));
    protected GameEventConfig OnLevelClick(Campaign campaign, int level) => On(new GameEventLevelClick(campaign, level));
    protected GameEventConfig OnLevelStart(Campaign campaign, int level) => On(new GameEventLevelStart(campaign, level));
    protected GameEventConfig OnLevelWin(Campaign campaign, int level) => On(new GameEventLevelWin(campaign, level));
    /// <summary>
    /// Registered with SpellKind.None, so a chapter cannot name a single spell through this helper.
    /// </summary>
    protected GameEventConfig OnResourceLimit() => On(new GameEventResourceLimit(SpellKind.None));

    protected GameEventConfig OnResourceGather(CollectibleKind collectibleKind) =>
        On(new GameEventCollectiblesAmountChanged(collectibleKind));

    /// <param name="maxUnlockedLevel">The next level's total number; 0 for every showing.</param>
    protected GameEventConfig OnWorldMapOpen(Campaign campaign, int maxUnlockedLevel) =>
        On(new GameEventWorldMapOpen(campaign, maxUnlockedLevel));

    /// <param name="maxUnlockedLevel">The next level's number within the campaign.</param>
    protected GameEventConfig OnWorldMapOpenLocal(Campaign campaign, int maxUnlockedLevel) =>
        On(new GameEventWorldMapOpenLocal(campaign, maxUnlockedLevel));

    protected GameEventConfig OnVillageMapOpen(int maxUnlockedLevel) => On(new GameEventVillageMapOpen(maxUnlockedLevel));

    protected GameEventConfig OnVillageMapOpenedWithQuestCompleted(EQuestType questType) =>
        On(new VillageOpenedWithQuestCompleted(questType));

    protected GameEventConfig OnVillageMapOpenedWithConditionCompleted(EQuestType questType, int conditionIndex) =>
        On(new VillageOpenedWithConditionCompleted(questType, conditionIndex));

    protected GameEventConfig OnBuildingState(BuildingKind buildingKind, BuildingStateKind newStateKind) =>
        On(new GameEventBuildingState(buildingKind, newStateKind));

    protected GameEventConfig OnBuildingClickNotReached(int slotId) => On(new GameEventBuildingClickNotReached(slotId));
    protected GameEventConfig OnBuildingClickInactive(int slotId) => On(new GameEventBuildingClickInactive(slotId));
    protected GameEventConfig OnBuildingClickActive(int slotId) => On(new GameEventBuildingClickActive(slotId));
    protected GameEventConfig OnQuestCondition(EQuestType questType, int index) => On(new GameEventQuestConditionDone(questType, index));

    protected GameEventConfig OnMove(Campaign campaign, int level, int difficultyLevel, int move) =>
        On(new GameEventMatch(campaign, level, difficultyLevel, move));

    /// <summary>
    /// The helpers above all end here. OnLevelWin(campaign, 3), for one, arrives as new
    /// GameEventLevelWin(campaign, 3) and leaves as the config that AddEvent returns for it.
    /// </summary>
    GameEventConfig On(GameEvent e) => gameEventHandlerContainer.AddEvent(e);
}
