/*
 * Opens a place of eight levels with talk alone and saves its only quest for the end: MirelMagic11
 * begins after the last level, and the gate step names the same spell.
 */
namespace Mirelglow;

using static EQuestType;
using static Lines;
using static Scenery;

/// <summary>A long road with a spell at its end.</summary>
public sealed class GameEventSetupMirel16 : DormantChapter
{
    public GameEventSetupMirel16(GameEventHandlerContainer container) : base(container, Campaign.SixteenthCampaign, levelCount: 8)
    {
        Quest_40();
        Before(1, static () => Say(then: FocusLevel, Rodivav("SayMap17_1_Rodivav"), Mirel("SayMap17_2_Mirel")));
        AfterLast(static () => LeaveByGate(MirelMagic11));
        AfterWins(leadsOn: false);
    }

    void Quest_40() => AfterLast(static () => Begin(MirelMagic11, Rodivav("SayMap17_3_Rodivav")));
}
