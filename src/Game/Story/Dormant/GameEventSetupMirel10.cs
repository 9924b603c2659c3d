/*
 * Sets up an eight-level chapter whose quests hang on one another: the rift, then the potion, then
 * the rocks, then the spell. The constructor ties starting and waiting steps to levels, and Arrive
 * decides how level 1 looks.
 */
namespace Mirelglow;

using static EQuestType;
using static Lines;
using static Scenery;

/// <summary>A second rift, a potion, and rocks that only a spell moves. The hat leads on.</summary>
public sealed class GameEventSetupMirel10 : DormantChapter
{
    public GameEventSetupMirel10(GameEventHandlerContainer container) : base(container, Campaign.TenthCampaign, levelCount: 8)
    {
        Before(1, Arrive);
        Quest_24();
        Quest_25();
        Before(4, static () => WaitFor(MirelPotion5));
        Before(5, static () => WaitUntil(IsDone(MirelFindRocks) && IsDone(MirelMagic4)));
        AfterLast(static () => LeaveByHat(MirelMagic4, "SayMap11_11_Rodivav"));
        AfterWins(leadsOn: false);
    }

    static void Arrive()
    {
        // Without the rift the level is locked. If the potion is done all the same, it is both
        // locked and focused; with the rift done it is only focused.
        if (!IsDone(MirelRiftFind2)) LockLevel();
        if (IsDone(MirelRiftFind2) || IsDone(MirelPotion5)) FocusLevel();
    }

    /// <summary>Spare: the search for the rift.</summary>
    public void Quest_23() => Before(1, static () =>
        Begin(MirelRiftFind2, Rodivav("SayMap11_1_Rodivav"), Mirel("SayMap11_2_Mirel"), Rodivav("SayMap11_3_Rodivav")));

    void Quest_24() => Before(1, static () => StartAfter(MirelRiftFind2, MirelPotion5));

    void Quest_25() => Before(5, static () =>
    {
        // The rocks begin only after the potion, but the link from rocks to spell is set up either
        // way.
        if (IsDone(MirelPotion5))
            Begin(MirelFindRocks, Mirel("SayMap11_6_Mirel"), Rodivav("SayMap11_7_Rodivav"), Mirel("SayMap11_8_Mirel"));
        StartAfter(MirelFindRocks, MirelMagic4);
    });

    /// <summary>Spare: the spell, three levels later.</summary>
    public void Quest_26() => Before(8, static () => StartAfter(MirelFindRocks, MirelMagic4));
}
