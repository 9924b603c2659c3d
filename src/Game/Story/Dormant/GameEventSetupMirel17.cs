/*
 * Runs a rift and a potion over eleven levels: MirelRiftFind3 begins before level 1 and is waited
 * for there, and MirelPotion6 follows after the last level, where the way out is the hat instead
 * of the gate.
 */
namespace Mirelglow;

using static EQuestType;
using static Lines;

/// <summary>The last rift and the last potion. The hat leads home.</summary>
public sealed class GameEventSetupMirel17 : DormantChapter
{
    public GameEventSetupMirel17(GameEventHandlerContainer container) : base(container, Campaign.SeventeenthCampaign, levelCount: 11)
    {
        Quest_41();
        Quest_42();
        Before(1, static () => WaitFor(MirelRiftFind3));
        AfterLast(static () => LeaveByHat(MirelPotion6, "SayMap18_4_Rodivav"));
        AfterWins(leadsOn: false);
    }

    void Quest_41() => Before(1, static () => Begin(MirelRiftFind3, Rodivav("SayMap18_1_Rodivav")));

    void Quest_42() => AfterLast(static () => StartAfter(MirelRiftFind3, MirelPotion6));
}
