/*
 * Carries the third place's quests through the map openings before levels 1, 13 and 16.
 * LookForBook holds level 13 until MirelBook is done. Sweep holds level 16 at the end of a chain
 * in which MirelPage, MirelMagic1 and MirelRemote follow one another, each started once the one
 * before is done.
 */
namespace Mirelglow;

using static EQuestType;
using static Face;
using static Lines;
using static Scenery;

/// <summary>Whispering Reeds: Gran's book, its missing page, and brooms that will not stop.</summary>
public sealed class GameEventSetupMirel3 : Chapter
{
    public GameEventSetupMirel3(GameEventHandlerContainer container) : base(container, Campaign.ThirdCampaign)
    {
        Before(1, Arrive);
        Before(13, LookForBook);
        Before(16, Sweep);
        AfterWins(leadsOn: true);
    }

    static void Arrive()
    {
        Finish(MirelObjective3_1);
        Say(then: FocusLevel, Rodivav("SayMap3_1_Rodivav", Worried), Mirel("SayMap3_2_Mirel", Mischievous), Mirel("SayMap3_3_Mirel"));
    }

    static void LookForBook()
    {
        Finish(MirelObjective3);
        Finish(MirelObjective4);
        WaitFor(MirelBook);
        // With the book done, MirelObjective5 runs until Sweep finishes it. Otherwise the book's
        // quest starts after the lines, while the level stays locked.
        if (IsDone(MirelBook)) Start(MirelObjective5);
        else
            Say(then: Quest_5, Mirel("SayMap3_4_Mirel", Sad), Rodivav("SayMap3_5_Rodivav", Neutral), Mirel("SayMap3_6_Mirel", Mischievous));
    }

    static void Sweep()
    {
        // Read before Quest_7 can start the spell, so the tutorial belongs to an opening that
        // finds it already running.
        if (IsActive(MirelMagic1)) Say(then: QuestActions.MagicTutorial, Mirel("SayMap3_9_Mirel", Mischievous));
        Finish(MirelObjective5);
        if (IsDone(MirelPage)) Quest_7();
        else Say(then: Quest_6, Mirel("SayMap3_8_Mirel", Confused));
        Quest_8();
        WaitFor(MirelRemote);
    }

    static void Quest_5() => Start(MirelBook);
    static void Quest_6() => Start(MirelPage);

    // The page's results have mostly done this.
    static void Quest_7()
    {
        if (!IsNew(MirelMagic1)) return;
        Start(MirelMagic1);
        // The spark is given if the quest really runs after Start, not merely because a start was
        // tried.
        if (IsActive(MirelMagic1)) GiveSpark();
    }

    static void Quest_8() => StartAfter(MirelMagic1, MirelRemote);
}
