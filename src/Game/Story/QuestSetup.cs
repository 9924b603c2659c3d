/*
 * Builds the table of story quests in the constructor: what ends each quest, what must be done
 * before it and what follows. Find and Play put a single Told condition into Story, which turns
 * the quest named by after into a precondition and hands over to Quest. The results of a quest
 * start the next through QuestStart, or open the waiting level through Scenery. StoryOrder lists
 * these quests again by level and reads their recipes from this table, so the two have to agree.
 */
namespace Mirelglow;

using static Campaign;
using static CollectibleKind;
using static EQuestType;

/// <summary>
/// The quests of the story, in chains: a chapter starts the first, and each that ends starts the next. Saves know a quest by its name
/// and a condition by its place.
/// </summary>
public sealed partial class QuestSetup : QuestSetupCityBuilder
{
    public QuestSetup() => Init();

    /// <summary>
    /// State gives callers the same table within one Host, as StoryOrder.IsTold also relies on for
    /// its flag; a plain new would build a second one through Init.
    /// </summary>
    public static QuestSetup GetInstance() => Host.Current.State<QuestSetup>();

    void Init()
    {
        InitBoosters();
        AddStoryQuestMirel();
    }

    void InitBoosters() => SetBoosters(SpellKind.Shuffle, SpellKind.Joker, SpellKind.Mega, SpellKind.Killer);

    /// <summary>
    /// What follows what is set by QuestStart, not by the order of the rows, and it may name a
    /// quest that a later call adds, as MirelObjective15 does with MirelRiftFind. A new story quest
    /// needs a place in StoryOrder.order as well, since CatchUp ends only the quests listed there.
    /// </summary>
    void AddStoryQuestMirel()
    {
        // Make stands last among the conditions because StoryOrder.RecipeOf looks only at the last
        // one: for MirelPotion0 it passes over 5 AirElement and 3 stars and finds calmingPotion.
        // With another condition behind it, the potion would drop out of StoryOrder.Recipes and
        // CatchUp would count one spark too few.
        AddQuests(
            Find(MirelCauldron, FirstCampaign, "QuestMirelCauldron_1", "cauldron"),
            Story(MirelObjective0, FirstCampaign,
                [Told(FirstCampaign, MirelObjective0, "MirelObjective0", "MirelObjective0_2", "AirElement")],
                [QuestStart(MirelPotion0)]),
            Story(MirelPotion0, FirstCampaign,
                [ResourceGather(AirElement, 5), Stars(3), Make(MirelPotion0, "calmingPotion", "QuestMirelPotion0_1")]),
            Find(MirelObjective1, FirstCampaign, "MirelObjective1", null));

        // The numbers in the names do not give the order. MirelObjective2 leads to 20, 23, 21, 22
        // and 24, then to MirelPotion1, MirelMop and MirelObjective3, where the chain rests, for
        // that quest has no results. MirelCarrot opens the next stretch, which runs on to
        // MirelObjective4 in the call below.
        AddQuests(
            Play(MirelObjective2, SecondCampaign, "MirelObjective2_lvl", "AirElement", [QuestStart(MirelObjective20)]),
            Find(MirelObjective20, SecondCampaign, "MirelObjective20", "Kettle", [QuestStart(MirelObjective23), Unlock]),
            Play(MirelObjective23, SecondCampaign, "MirelObjective2_lvl", "AirElement", [QuestStart(MirelObjective21)]),
            Find(MirelObjective21, SecondCampaign, "MirelObjective21", "Teacup", [QuestStart(MirelObjective22)]),
            Find(MirelObjective22, SecondCampaign, "MirelObjective22", "Box", [QuestStart(MirelObjective24), Unlock]),
            Play(MirelObjective24, SecondCampaign, "MirelObjective2_lvl", "AirElement", [QuestStart(MirelPotion1)]),
            Story(MirelPotion1, SecondCampaign,
                [
                    ResourceGather(OrangeJuice, 1, "MirelPotion_1", "MirelPotion_1", "OrangeJuice"),
                    ResourceGather(AirElement, 60), Stars(12),
                    Make(MirelPotion1, "dinnerPotion", "MirelPotion_2"),
                ],
                [QuestStart(MirelMop)]),
            Find(MirelMop, SecondCampaign, "QuestMirelMop_1", "mop", [QuestStart(MirelObjective3), UnlockAndFocus]),
            Story(MirelObjective3, SecondCampaign,
                [Told(SecondCampaign, MirelObjective3, "MirelObjective3_lvl", null, "Creme1SecondCampaign", "Creme1SecondCampaign")]),
            Find(MirelCarrot, SecondCampaign, "QuestMirelCarrot_1", "carrot", [QuestStart(MirelObjective3_1)], after: MirelMop),
            Play(MirelObjective3_1, SecondCampaign, "MirelObjective3_1", null, [QuestStart(MirelObjective4)]));

        // MirelObjective4 and MirelObjective5 start nothing when they end, so MirelBook and
        // MirelPage must be started from outside these chains. CatchUp does so only once their
        // level lies behind the player.
        AddQuests(
            Play(MirelObjective4, ThirdCampaign, "MirelObjective4_lvl", null),
            Find(MirelBook, ThirdCampaign, "QuestMirelBook_1", "book", [QuestStart(MirelObjective5)]),
            Play(MirelObjective5, ThirdCampaign, "MirelObjective5_lvl", null),
            Find(MirelPage, ThirdCampaign, "QuestMirelPage_1", "page", [QuestStart(MirelMagic1)], after: MirelBook),
            Story(MirelMagic1, ThirdCampaign,
                [
                    ResourceGather(AirElement, 120), ResourceGather(KeyRed, 10), ResourceGather(KeyGreen, 25),
                    ResourceGather(MagicBeast, 100), Stars(23),
                    Make(MirelMagic1, "cleaningMagic", "QuestMirelMagic_3"),
                ],
                [QuestStart(MirelRemote)], after: MirelPage),
            Find(MirelRemote, ThirdCampaign, "QuestMirelRemote_1", "remote",
                [QuestStart(MirelObjective6), UnlockAndFocus], after: MirelMagic1),
            Play(MirelObjective6, ThirdCampaign, "MirelObjective6", null));

        // The quest named by after need not be the one that starts this one: MirelHat is started
        // by MirelObjective8 or MirelObjective9, yet asks for MirelExtinguisher.
        AddQuests(
            Play(MirelObjective7, FourthCampaign, "MirelObjective7_lvl", "FireElement", [QuestStart(MirelMagic2)]),
            Story(MirelMagic2, FourthCampaign,
                [
                    ResourceGather(FireElement, 220), ResourceGather(KeyGreen, 10),
                    ResourceGather(CoalDust, 1, null, "QuestMirelMagic2_3", null), Stars(9),
                    Make(MirelMagic2, "fireMagic", "QuestMirelMagic2_4"),
                ],
                [QuestStart(MirelExtinguisher)]),
            Find(MirelExtinguisher, FourthCampaign, "QuestMirelExtinguisher_1", "extinguisher",
                [QuestStart(MirelObjective8), CalmAndUnlock], after: MirelMagic2),
            Play(MirelObjective8, FourthCampaign, "MirelObjective8_lvl", null, [QuestStart(MirelHat)]),
            Find(MirelHat, FourthCampaign, "QuestMirelHat_1", "hat", after: MirelExtinguisher),
            Story(MirelObjective9, FifthCampaign, [GuildsPuzzle()], [QuestStart(MirelHat)]));

        // MirelKitchenFind2 belongs to no place, while its Told condition names SixthCampaign.
        // Find and Play use one place for both, so this row, like MirelBottle below, calls Story
        // and Told itself.
        AddQuests(
            Find(MirelKitchenFind, SixthCampaign, "QuestMirelKitchenFind_1", "saucepan", [QuestStart(MirelKitchenFind2), Unlock]),
            Story(MirelKitchenFind2, Campaign.None, [Told(SixthCampaign, MirelKitchenFind2, "QuestMirelKitchenFind2_1")],
                [QuestStart(MirelObjective10)], after: MirelKitchenFind),
            Play(MirelObjective10, SixthCampaign, "MirelObjective10", null));

        // MirelPotion2 is the last quest that StoryOrder lists before level 11 of SeventhCampaign,
        // so its end both starts MirelObjective12 and opens the level.
        AddQuests(
            Find(MirelLetter, SeventhCampaign, "QuestMirelLetter_1", "letter", [QuestStart(MirelObjective11), UnlockAndFocus]),
            Play(MirelObjective11, SeventhCampaign, "MirelObjective11_lvl", "WaterElement"),
            Story(MirelBottle, Campaign.None, [Told(SeventhCampaign, EQuestType.None, "QuestMirelBottle_1", null, "bottle", "bottle")],
                [QuestStart(MirelPotion2)], after: MirelLetter),
            Story(MirelPotion2, SeventhCampaign,
                [
                    ResourceGather(WaterElement, 420), ResourceGather(KeyRed, 11), ResourceGather(KeyGreen, 17),
                    ResourceGather(MagicBeast, 175), Stars(50),
                    Make(MirelPotion2, "growthPotion", "QuestMirelPotion2_3"),
                ],
                [QuestStart(MirelObjective12), UnlockAndFocus]));

        // MirelObjective12 ends without starting MirelPlantFind. From there each quest starts the
        // next, as far as MirelObjective19 in the call below.
        AddQuests(
            // The level on the way to the pond is still the mill's.
            Story(MirelObjective12, EighthCampaign, [Told(SeventhCampaign, MirelObjective12, "MirelObjective12")]),
            Find(MirelPlantFind, EighthCampaign, "QuestMirelPlantFind_1", "plant", [QuestStart(MirelObjective13), UnlockAndFocus]),
            Play(MirelObjective13, EighthCampaign, "MirelObjective13_lvl", "CageEighthCampaign", [QuestStart(MirelObjective14)]),
            Play(MirelObjective14, EighthCampaign, "MirelObjective14_lvl", "WaterElement", [QuestStart(MirelPotion3)]),
            Story(MirelPotion3, EighthCampaign,
                [
                    ResourceGather(WaterElement, 240), ResourceGather(KeyGreen, 18), ResourceGather(KeyBlue, 6),
                    ResourceGather(TestTube, 1, "QuestMirelPotion3_2", "QuestMirelPotion3_2", "TestTube"), Stars(30),
                    Make(MirelPotion3, "shrinkPotion", "QuestMirelPotion3_4"),
                ],
                [QuestStart(MirelObjective15)], after: MirelPlantFind),
            Play(MirelObjective15, EighthCampaign, "MirelObjective15", null, [QuestStart(MirelRiftFind)]));

        // The preconditions repeat part of the chain as a guard: if MirelHallFind is started by
        // another road than MirelObjective17, it still asks for MirelPotion4.
        AddQuests(
            Find(MirelRiftFind, NinthCampaign, "QuestMirelRiftFind_1", "rift", [QuestStart(MirelObjective16)]),
            Play(MirelObjective16, NinthCampaign, "MirelObjective16_lvl", "StoneElement", [QuestStart(MirelPotion4)]),
            Story(MirelPotion4, NinthCampaign,
                [
                    ResourceGather(AirElement, 130), ResourceGather(StoneElement, 215), ResourceGather(KeyGreen, 10),
                    ResourceGather(MagicBeast, 18), Stars(18),
                    Make(MirelPotion4, "gluePotion", "QuestMirelPotion4_3"),
                ],
                [QuestStart(MirelObjective17)], after: MirelRiftFind),
            Play(MirelObjective17, NinthCampaign, "MirelObjective17_lvl", "rift", [QuestStart(MirelHallFind)]),
            Find(MirelHallFind, NinthCampaign, "QuestMirelHallFind_1", "taco", [QuestStart(MirelHallFind2)], after: MirelPotion4),
            Find(MirelHallFind2, NinthCampaign, "QuestMirelHallFind2_1", "water",
                [QuestStart(MirelObjective18), UnlockAndFocus], after: MirelHallFind),
            Play(MirelObjective18, NinthCampaign, "MirelObjective18_lvl", "ChocolateNinthCampaign", [QuestStart(MirelObjective19)]),
            Play(MirelObjective19, NinthCampaign, "MirelObjective19", null));

        AddQuestsBeyondMarsh();

        // Calls Quest directly because Story makes its quests visible, and this one stays hidden.
        // Its sparks come from Scenery.GiveSpark, and CatchUp levels their count with the recipe
        // quests that have ended: with four ended and three sparks held, it adds one.
        AddQuests(Quest(MirelMagicRealmMain, SecondCampaign, null, Conditions(ResourceGather(MagicRealmToken, 20)),
            OnFinish(QuestResults(MirelMagicRealmMain)), Results(UnlockAndFocus), visible: false));
    }

    /// <summary>A quest whose results follow as soon as it ends.</summary>
    /// <param name="after">The quest that must be done before it may start.</param>
    static QuestConfig Story(EQuestType quest, Campaign place, QuestCondition[] conditions, GameEventHandler[]? results = null,
        EQuestType after = EQuestType.None) =>
        Quest(quest, place, after == EQuestType.None ? null : Preconditions(QuestDone(after)), conditions,
            OnFinish(QuestResults(quest)), results, visible: true);

    /// <summary>A tap on its thing ends it, and the tip leads to that thing.</summary>
    static QuestConfig Find(EQuestType quest, Campaign place, [TextKey] string text, string? picture, GameEventHandler[]? results = null,
        EQuestType after = EQuestType.None) =>
        Story(quest, place, [Told(place, EQuestType.None, text, null, picture, picture)], results, after);

    /// <summary>Its chapter ends it when a certain level is reached, and the tip leads to the next level.</summary>
    static QuestConfig Play(EQuestType quest, Campaign place, [TextKey] string text, string? picture, GameEventHandler[]? results = null) =>
        Story(quest, place, [Told(place, quest, text, null, picture)], results);

    /// <summary>Never met by itself, for there is no level 0.</summary>
    static QuestCondition Told(Campaign place, EQuestType leadsToLevel, [TextKey] string text, [TextKey] string? tipText = null,
        string? picture = null, string? tipPicture = null) =>
        CustomText(LevelDone(place, 0, 0, leadsToLevel), text, tipText, picture, tipPicture, EQuestType.None);

    /// <summary>
    /// The recipe's id travels inside the condition; StoryOrder.RecipeOf reads it back and looks
    /// the recipe up in buildingSetup.
    /// </summary>
    static QuestCondition Make(EQuestType quest, string recipe, [TextKey] string text) => Empty(1, recipe, text, text, quest);

    /// <summary>No window makes its recipe; the tip leads to the level.</summary>
    static QuestConditionEmpty GuildsPuzzle()
    {
        // This LevelDone only supplies the action of the tip and is no condition of the quest, so
        // a level reached does not meet it. The lambda asks for that action when it is called, not
        // while the table is built.
        var level = LevelDone(FifthCampaign, 0, 0, MirelObjective9);
        return new QuestConditionEmpty(1, "", "MirelObjective9", "MirelObjective9", () => level.GetAction(level));
    }

    /// <summary>
    /// Fits the quest that StoryOrder lists last before a level, as MirelObjective20 is before
    /// level 2 of SecondCampaign, because IsWaitingBefore holds the level until that quest has its
    /// results. Without a Gyro nothing happens.
    /// </summary>
    static GameEventHandler Unlock => Action(static _ => Scenery.UnlockLevels());
    static GameEventHandler UnlockAndFocus => Action(static _ => Scenery.UnlockAndFocus());

    /// <summary>
    /// The music changes even when there is no Gyro to unlock a level, and the view stays where it
    /// is.
    /// </summary>
    static GameEventHandler CalmAndUnlock => Action(static _ =>
    {
        Music.Play(MusicTrackKind.Map);
        Scenery.UnlockLevels();
    });
}
