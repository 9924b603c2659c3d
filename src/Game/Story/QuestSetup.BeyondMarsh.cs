/*
 * Describes the quests of the tenth to the seventeenth campaign: what each asks for, what happens
 * when it is done, and which quest it comes after. AddQuestsBeyondMarsh hands them over in a
 * single call, built with Story for recipes and FindBeyond for things on the map. Chapters such as
 * GameEventSetupMirel14 start quests, while the results listed here start some of the successors
 * and open levels. QuestActions tells the story for the same quests, so a change here should be
 * checked there and in the chapter.
 */
namespace Mirelglow;

using static Campaign;
using static CollectibleKind;
using static EQuestType;

// The quests of the places that no map shows yet. None of the nine chapters starts one.
public sealed partial class QuestSetup
{
    /// <summary>
    /// A recipe lists what it takes first and ends with an Empty condition that names the quest
    /// itself, for the brewing or casting. Results can carry the chain: in the fourteenth campaign
    /// MirelClonesFind starts MirelMagic8 and unlocks, the spell starts MirelSodaFind and locks the
    /// level, and the soda starts MirelMagic9 and unlocks again. Where after is given but the
    /// earlier quest has no QuestStart, as with MirelPageFind2 and MirelMagic7, the start must come
    /// from elsewhere, here from StartAfter in GameEventSetupMirel13.
    /// </summary>
    void AddQuestsBeyondMarsh() => AddQuests(
        FindBeyond(MirelRiftFind2, TenthCampaign, "QuestMirelRiftFind_2", "rift", [QuestStart(MirelPotion5), Unlock]),
        Story(MirelPotion5, TenthCampaign,
            [
                ResourceGather(AirElement, 98), ResourceGather(KeyRed, 10), ResourceGather(MagicBeast, 90),
                ResourceGather(MagicBook, 37), Stars(40),
                Empty(1, "glue2Potion", "QuestMirelPotion5_4", MirelPotion5),
            ],
            [Unlock], after: MirelRiftFind2),
        FindBeyond(MirelFindRocks, TenthCampaign, "QuestMirelRocksFind_1", "rock", [QuestStart(MirelMagic4)], after: MirelPotion5),
        Story(MirelMagic4, TenthCampaign,
            [
                ResourceGather(StoneElement, 220), ResourceGather(WaterElement, 72), ResourceGather(MagicBeast, 50),
                ResourceGather(MagicBook, 37), Stars(30),
                Empty(1, "foodMagic", "QuestMirelMagic4_3", MirelMagic4),
            ],
            [UnlockAndFocus], after: MirelFindRocks),

        FindBeyond(MirelItemsFind, EleventhCampaign, "QuestMirelItemsFind_1", "page", [Action(static _ => Gyro.instance?.UnlockLevel(1))]),
        Story(MirelMagic5, EleventhCampaign,
            [
                CoalR(80), IronR(20), ResourceGather(MagicBeast, 30), ResourceGather(MagicBook, 8), ResourceGather(WaterfallDroplet, 1),
                Empty(1, "rainbowMagic", "QuestMirelMagic5_3", MirelMagic5),
            ],
            [Unlock], after: MirelItemsFind),

        FindBeyond(MirelTomatoFind, TwelveCampaign, "QuestMirelIngredientsFind_1", "tomato", [QuestStart(MirelMagic6)]),
        Story(MirelMagic6, TwelveCampaign,
            [ResourceGather(MagicBook, 35), ResourceGather(ReflectionVial, 1),
                Empty(1, "duplicationMagic", "QuestMirelMagic6_3", MirelMagic6)],
            [UnlockAndFocus], after: MirelTomatoFind),

        FindBeyond(MirelPageFind2, ThirteenthCampaign, "QuestMirelPageFind2_1", "page", [UnlockAndFocus]),
        Story(MirelMagic7, ThirteenthCampaign,
            [
                ResourceGather(MagicBook, 20), ResourceGather(AirElement, 20), CoalR(100),
                ResourceGather(MagicBeast, 30), ResourceGather(Elements, 1),
                Empty(1, "cloneMagic", "QuestMirelMagic7_3", MirelMagic7),
            ],
            [UnlockAndFocus], after: MirelPageFind2),

        FindBeyond(MirelClonesFind, FourteenthCampaign, "QuestMirelClonesFind_1", "clone", [QuestStart(MirelMagic8), Unlock]),
        Story(MirelMagic8, FourteenthCampaign,
            [CoalR(80), ResourceGather(KeyGreen, 10), ResourceGather(CactusSpikes, 1),
                Empty(1, "removeCloneMagic", "QuestMirelMagic8_3", MirelMagic8)],
            [QuestStart(MirelSodaFind), Action(static _ => Scenery.LockLevel())], after: MirelClonesFind),
        FindBeyond(MirelSodaFind, FourteenthCampaign, "QuestMirelSodaFind_1", "soda",
            [QuestStart(MirelMagic9), Unlock], after: MirelMagic8),
        Story(MirelMagic9, FourteenthCampaign,
            [
                ResourceGather(MagicBook, 10), ResourceGather(KeyGreen, 4), ResourceGather(KeyRed, 4), ResourceGather(ReflectionVial, 1),
                Empty(1, "duplication2Magic", "QuestMirelMagic9_3", MirelMagic9),
            ],
            [UnlockAndFocus], after: MirelSodaFind),

        Story(MirelMagic10, FifteenthCampaign,
            [
                CoalR(140), ResourceGather(MagicBook, 10), ResourceGather(MagicBeast, 50), ResourceGather(CactusSpikes, 1),
                Empty(1, "removeClone2Magic", "QuestMirelMagic10_3", MirelMagic10),
            ],
            [QuestStart(MirelLightFind)]),
        FindBeyond(MirelLightFind, FifteenthCampaign, "QuestMirelLightFind_1", "light", [FocusWhenCompleted, Unlock], after: MirelMagic10),

        Story(MirelMagic11, SixteenthCampaign,
            [
                ResourceGather(MagicBeast, 20), ResourceGather(KeyRed, 10), ResourceGather(KeyGreen, 10),
                StoneR(200), WoodR(20), CoalR(20), IronR(20),
                ResourceGather(HareTail, 1), Empty(1, "unlockMagic", "QuestMirelMagic11_3", MirelMagic11),
            ],
            [FocusWhenCompleted]),

        FindBeyond(MirelRiftFind3, SeventeenthCampaign, "QuestMirelRiftFind3_1", "rift", [UnlockAndFocus]),
        Story(MirelPotion6, SeventeenthCampaign,
            [
                ResourceGather(MagicBeast, 100), ResourceGather(MagicBook, 50), ResourceGather(KeyRed, 10), ResourceGather(KeyGreen, 10),
                StoneR(200), WoodR(100), CoalR(100), IronR(100), Empty(1, "glue3Potion", "QuestMirelPotion6_4", MirelPotion6),
            ],
            [UnlockAndFocus], after: MirelRiftFind3));

    /// <summary>
    /// A find is a quest with a single Told condition. The place goes to Story alone; the condition
    /// itself carries FirstCampaign and None for each find. Without after, a find has no
    /// predecessor, as MirelTomatoFind.
    /// </summary>
    static QuestConfig FindBeyond(EQuestType quest, Campaign place, [TextKey] string text, string picture, GameEventHandler[] results,
        EQuestType after = EQuestType.None) =>
        Story(quest, place, [Told(FirstCampaign, EQuestType.None, text, null, picture)], results, after);

    /// <summary>
    /// The tests sit inside the action, so they look at the place when the quest's results run, not
    /// when the list is built. While the place is not completed, or without a Gyro, nothing
    /// happens; MirelLightFind therefore lists Unlock as well.
    /// </summary>
    static GameEventHandler FocusWhenCompleted => Action(static _ =>
    {
        // Scenery is written out because the bare UnlockAndFocus in this class is a result for the
        // lists above.
        if (Gyro.instance != null && Scenery.IsPlaceCompleted) Scenery.UnlockAndFocus();
    });
}
