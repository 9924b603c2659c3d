namespace Mirelglow;

using static EQuestType;
using static Lines;

/// <summary>A spell in the dark, and a light to find.</summary>
public sealed class GameEventSetupMirel15 : DormantChapter
{
    public GameEventSetupMirel15(GameEventHandlerContainer container) : base(container, Campaign.FifteenthCampaign)
    {
        Quest_37();
        PlainLevels(1, 4);
        Before(5, static () => WaitUntil(IsDone(MirelMagic10) && IsDone(MirelLightFind)));
        PlainLevels(6, 7);
        Before(8, static () => LeaveByGate(MirelLightFind));
        AfterWins(7, leadsOn: false);
    }

    void Quest_37() => Before(5, static () =>
    {
        Begin(MirelMagic10, Mirel("SayMap16_2_Mirel"));
        StartAfter(MirelMagic10, MirelLightFind);
    });

    /// <summary>Spare: the light, at the end of the place.</summary>
    public void Quest_39() => Before(8, static () => Start(MirelLightFind));
}
