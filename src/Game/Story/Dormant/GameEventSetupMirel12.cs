namespace Mirelglow;

using static EQuestType;
using static Lines;
using static Scenery;

/// <summary>A tomato, and a spell that needs it.</summary>
public sealed class GameEventSetupMirel12 : DormantChapter
{
    public GameEventSetupMirel12(GameEventHandlerContainer container) : base(container, Campaign.TwelveCampaign, levelCount: 7)
    {
        Quest_29();
        Before(1, static () => WaitUntil(IsDone(MirelTomatoFind) && IsDone(MirelMagic6)));
        Before(4, static () => WaitFor(MirelMagic6));
        AfterLast(TurnToGate);
        AfterWins(leadsOn: false);
    }

    void Quest_29() => Before(1, static () =>
    {
        Begin(MirelTomatoFind, Mirel("SayMap13_1_Mirel"), Rodivav("SayMap13_2_Rodivav"), Mirel("SayMap13_3_Mirel"));
        StartAfter(MirelTomatoFind, MirelMagic6);
    });

    /// <summary>Spare: a place for a step that was never written.</summary>
    public void Quest_30() => Before(4, static () => { });
}
