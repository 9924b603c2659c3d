/*
 * Chains its quests through one place of seven levels: the clones before level 1, MirelMagic8 and
 * the soda before level 5, MirelMagic9 after the last.
 */
namespace Mirelglow;

using static EQuestType;
using static Lines;

/// <summary>Rodivav's doubles, soda, and two spells.</summary>
public sealed class GameEventSetupMirel14 : DormantChapter
{
    public GameEventSetupMirel14(GameEventHandlerContainer container) : base(container, Campaign.FourteenthCampaign, levelCount: 7)
    {
        Quest_33();
        Before(1, static () => WaitUntil(IsDone(MirelClonesFind) && !IsActive(MirelSodaFind)));
        Quest_35();
        // MirelClonesFind starts MirelMagic8 as a result, and that spell starts the soda, so
        // MirelSodaFind can be active well before level 5. These levels then hold until it no
        // longer is; a soda not yet begun holds nobody up.
        for (int level = 2; level <= 4; level++) Before(level, static () => WaitUntil(!IsActive(MirelSodaFind)));
        Before(5, static () => WaitUntil(IsDone(MirelMagic8) && IsDone(MirelSodaFind)));
        AfterLast(static () => LeaveByGate(MirelMagic9));
        Quest_36();
        AfterWins(leadsOn: false);
    }

    void Quest_33() => Before(1, static () => Begin(MirelClonesFind, Rodivav("SayMap15_1_Rodivav")));

    /// <summary>Spare: the first spell without the soda.</summary>
    public void Quest_34() => Before(5, static () => Start(MirelMagic8));

    void Quest_35() => Before(5, static () =>
    {
        Start(MirelMagic8);
        StartAfter(MirelMagic8, MirelSodaFind);
    });

    void Quest_36() => AfterLast(static () => Start(MirelMagic9));
}
