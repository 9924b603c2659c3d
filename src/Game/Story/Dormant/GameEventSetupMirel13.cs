/*
 * Sets up a place of seven levels in which one find leads to one spell: MirelPageFind2 begins
 * before level 1 and is waited for there, MirelMagic7 starts after the last level, and the gate
 * step names that spell.
 */
namespace Mirelglow;

using static EQuestType;
using static Lines;

/// <summary>A lost page, and its spell.</summary>
public sealed class GameEventSetupMirel13 : DormantChapter
{
    public GameEventSetupMirel13(GameEventHandlerContainer container) : base(container, Campaign.ThirteenthCampaign, levelCount: 7)
    {
        Quest_31();
        Quest_32();
        Before(1, static () => WaitFor(MirelPageFind2));
        AfterLast(static () => LeaveByGate(MirelMagic7));
        AfterWins(leadsOn: false);
    }

    void Quest_31() =>
        Before(1, static () => Begin(MirelPageFind2, Mirel("SayMap14_1_Mirel"), Rodivav("SayMap14_2_Rodivav"), Mirel("SayMap14_3_Mirel")));

    void Quest_32() => AfterLast(static () => StartAfter(MirelPageFind2, MirelMagic7));
}
