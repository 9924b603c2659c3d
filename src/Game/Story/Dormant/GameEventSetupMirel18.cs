/*
 * Closes the story with talk and camera moves over three levels, without starting a quest.
 */
namespace Mirelglow;

using static Lines;
using static Scenery;

/// <summary>Home again.</summary>
public sealed class GameEventSetupMirel18 : DormantChapter
{
    public GameEventSetupMirel18(GameEventHandlerContainer container) : base(container, Campaign.EighteenthCampaign, levelCount: 3)
    {
        Before(1, static () => Say(then: FocusLevel,
            Torvek("SayMap19_1_Torvek"), Sindrev("SayMap19_2_Sindrev"), Ovela("SayMap19_3_Ovela"), Mirel("SayMap19_4_Mirel")));
        Before(3, FocusLastLevel);
        // The lambda is static, so action is static too and outlasts this object. A win of level 3
        // leaves MarkGate there for the next construction to find and run.
        OnLevelWin(place, 3).Happens(Step(static () => action = MarkGate));
        // Made anew in the run in which the last level was won.
        if (action is { } leftOver)
        {
            MarkGate();
            leftOver();
        }
        AfterLast(static () => Say(then: MarkGate, Sindrev("SayMap19_5_Sindrev"), Rodivav("SayMap19_6_Rodivav")));
        AfterWins(leadsOn: false);
    }

    static void FocusLastLevel()
    {
        // With no unlocked level left to complete there is nothing to focus on, and this step does
        // nothing.
        if (ProgressLogic.GetFirstNotCompletedUnlockedLevel(LevelType.Normal) != null) FocusLevel();
    }
}
