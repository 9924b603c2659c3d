/*
 * Sets up a seven-level chapter with two quests: the search for lost items at level 1 and a spell
 * that depends on it. The constructor registers the starting steps before the waiting ones.
 */
namespace Mirelglow;

using static EQuestType;
using static Lines;
using static Scenery;

/// <summary>Everybody has lost something.</summary>
public sealed class GameEventSetupMirel11 : DormantChapter
{
    public GameEventSetupMirel11(GameEventHandlerContainer container) : base(container, Campaign.EleventhCampaign, levelCount: 7)
    {
        Quest_27();
        Quest_28();
        Before(1, static () => WaitFor(MirelItemsFind));
        Before(6, static () => WaitFor(MirelMagic5));
        AfterLast(MarkGate);
        AfterWins(leadsOn: false);
    }

    void Quest_27() => Before(1, static () => Begin(MirelItemsFind,
        Rodivav("SayMap12_1_Rodivav"), Ovela("SayMap12_2_Ovela"), Mirel("SayMap12_3_Mirel"), Torvek("SayMap12_4_Torvek"),
        Guest(CharacterKind.Haskun, "SayMap12_5_Haskun"), Guest(CharacterKind.Belvarro, "SayMap12_6_Belvarro"), Mirel("SayMap12_7_Mirel"),
        Sindrev("SayMap12_8_Sindrev"), Sindrev("SayMap12_8_1_Sindrev"), Rodivav("SayMap12_9_Rodivav")));

    /// <summary>
    /// Comes one level before the wait for MirelMagic5 at level 6, so the spell can be started
    /// before it is required.
    /// </summary>
    void Quest_28() => Before(5, static () => StartAfter(MirelItemsFind, MirelMagic5));
}
