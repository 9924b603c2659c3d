namespace Mirelglow;

using static EQuestType;
using static Lines;

/// <summary>A spell in the dark, and a light to find.</summary>
public sealed class GameEventSetupMirel15 : DormantChapter
{
    public GameEventSetupMirel15(GameEventHandlerContainer container) : base(container, Campaign.FifteenthCampaign, levelCount: 7)
    {
        Quest_37();
        Before(5, static () => WaitUntil(IsDone(MirelMagic10) && IsDone(MirelLightFind)));
        AfterLast(static () => LeaveByGate(MirelLightFind));
        AfterWins(leadsOn: false);
    }

    void Quest_37() => Before(5, static () =>
    {
        Begin(MirelMagic10, Mirel("SayMap16_2_Mirel"));
        StartAfter(MirelMagic10, MirelLightFind);
    });

    /// <summary>Spare: the light, at the end of the place.</summary>
    public void Quest_39() => AfterLast(static () => Start(MirelLightFind));
}
