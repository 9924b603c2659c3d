/*
 * Turns the words of a quest table into condition objects, which Quest then gives their quest type
 * and index. Where a word passes on a way to the place, it does so as a lambda: the lookup by
 * quest or collectible waits until the condition asks for it, and the map shown is compared only
 * when the resulting action runs. The quest argument serves that lookup alone and does not tie the
 * condition to a quest.
 */
namespace Mirelglow;

/// <summary>
/// The words for what quests ask for:
/// <code>Quest(MirelMop, Conditions(ResourceGather(CollectibleKind.OrangeJuice, 1), Stars(12)), …)</code>
/// Texts are keys, and pictures are sprite names. The quest that some of them take tells where a tap on the map's tip leads.
/// </summary>
public abstract partial class QuestSetupCityBuilder : QuestSetupAbstract
{
    /// <summary>The level was won once with difficulty 0, twice with 1.</summary>
    protected static QuestCondition LevelDone(Campaign campaign, int level, int difficulty, EQuestType quest) =>
        new QuestConditionLevelDone(campaign, level, difficulty, () => GetLevelAction(quest, campaign));

    protected static QuestCondition LevelUnlocked(Campaign campaign, int level) => new QuestConditionLevelUnlocked(campaign, level);

    /// <summary>Needs a save: the level is drawn from those that the player has left behind.</summary>
    protected static QuestCondition LevelFinishRandom([TextKey] string? descriptionKey, int minLevel, int maxLevel) =>
        new QuestConditionLevelFinishRandom(descriptionKey, minLevel, maxLevel);

    protected static QuestCondition LevelHarvest(Campaign campaign, int level, GoodsKind goods, int amount) =>
        new QuestConditionLevelHarvest(campaign, level, goods, amount);

    /// <summary>
    /// A wrapped LevelDone keeps its own action; for other conditions the quest decides. As no
    /// recipe is passed, a quest in locationItems turns the camera to its thing, while one in
    /// locationSpells only leads to the right map: MirelMagic1 loads that of ThirdCampaign, and
    /// once there no window opens.
    /// </summary>
    protected static QuestCondition CustomText(QuestCondition condition, [TextKey] string? popupText, [TextKey] string? tooltipText,
        string? image, string? tipImage, EQuestType quest) =>
        new QuestConditionCustomText(condition, popupText, tooltipText, image, tipImage,
            condition is QuestConditionLevelDone ? () => condition.GetAction(condition) : () => GetSpellsAction(quest, null));

    /// <summary>
    /// A collectible that is not in locationQuestItems gets no action; OrangeJuice leads to the map
    /// of SecondCampaign.
    /// </summary>
    protected static QuestCondition ResourceGather(CollectibleKind collectible, int amount, [TextKey] string? popText = null,
        [TextKey] string? tipText = null, string? tipImage = null) =>
        new QuestConditionResourceGather(collectible, amount, EnumText.Name(collectible), tipImage,
            () => GetResourceAction(collectible), popText, tipText);

    /// <summary>
    /// The kinds counted are elements, whatever the names of these four say: WoodR(3) asks for 3
    /// AirElement.
    /// </summary>
    protected static QuestCondition WoodR(int amount) => new QuestConditionResourceGather(CollectibleKind.AirElement, amount);
    protected static QuestCondition IronR(int amount) => new QuestConditionResourceGather(CollectibleKind.FireElement, amount);
    protected static QuestCondition CoalR(int amount) => new QuestConditionResourceGather(CollectibleKind.WaterElement, amount);
    protected static QuestCondition StoneR(int amount) => new QuestConditionResourceGather(CollectibleKind.StoneElement, amount);

    /// <summary>Of whatever: such a quest only the story ends.</summary>
    protected static QuestCondition RandomGather(int amount) => new QuestConditionResourceGather(CollectibleKind.None, amount);

    /// <summary>
    /// Hides the inherited Stars, so that in a quest table the word makes a condition.
    /// GetDoneConditionCountStars takes it as met only where it stands in the quest's list itself,
    /// not inside And.
    /// </summary>
    protected static new QuestCondition Stars(int amount) => new QuestConditionStars(amount);

    /// <summary>Something is brewed or cast.</summary>
    protected static QuestCondition Empty(int amount, string recipe, [TextKey] string? popupText, EQuestType quest) =>
        Empty(amount, recipe, popupText, null, quest);

    /// <summary>
    /// The recipe also picks the window, inventory for a spell and potions for a potion, unless the
    /// quest stands in locationItems, which is looked up first.
    /// </summary>
    protected static QuestCondition Empty(int amount, string recipe, [TextKey] string? popupText, [TextKey] string? tooltipText,
        EQuestType quest) =>
        new QuestConditionEmpty(amount, recipe, popupText, tooltipText, () => GetSpellsAction(quest, recipe));

    /// <summary>A building makes it.</summary>
    protected static QuestCondition Produce(string recipeId) => new QuestConditionProduce(recipeId);

    protected static QuestCondition QuestDone(EQuestType quest) => new QuestConditionQuestDone(quest);
    protected static QuestCondition QuestNotDone(EQuestType quest) => new QuestConditionQuestNotDone(quest);

    /// <summary>
    /// No quests give null, one gives the plain QuestDone, and two or more the joint condition.
    /// Keep the null out of a list of conditions: Validate logs it as an error, and
    /// IsAllowedToStart calls each precondition without a check.
    /// </summary>
    protected static QuestCondition? QuestsDone(params EQuestType[] quests) =>
        quests switch { [] => null, [var quest] => QuestDone(quest), _ => new QuestConditionQuestsDone(quests) };

    protected static QuestCondition? QuestsNotDone(params EQuestType[] quests) =>
        quests switch { [] => null, [var quest] => QuestNotDone(quest), _ => new QuestConditionQuestsNotDone(quests) };

    protected static QuestCondition Constructed(BuildingKind kind) => new QuestConditionBuilding(kind);
    protected static QuestCondition SlotUsed(int slotId) => new QuestConditionSlotUsed(slotId);
    protected static QuestCondition SlotFree(int slotId) => new QuestConditionSlotFree(slotId);

    protected static QuestCondition Manual([TextKey] string text) => new QuestConditionManual(text);
    /// <summary>
    /// Quest numbers the pair as one condition, so both share one index and one progress record in
    /// the save.
    /// </summary>
    protected static QuestCondition And(QuestCondition first, QuestCondition second) => new QuestConditionAnd(first, second);
}
