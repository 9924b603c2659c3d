using System.Collections;

namespace Mirelglow;

/// <summary>
/// The door for all that comes from outside: a save of the server, a letter, a gift. It comes at any moment, and waits here until it
/// interrupts nothing. Much may have changed by then, so whoever has waited looks at everything anew.
/// </summary>
public static class QuietMoment
{
    /// <summary>After a popup that nobody has asked for, until the next such one.</summary>
    const float CalmSeconds = 15;

    /// <summary>The player is in the menu or on a map, and no popup, story, video or change of scene has the stage.</summary>
    public static bool IsNow => The.gameLogicAbstract == null && !ScenesLogic.IsOutsideCampaign && !PreloadScreen.IsShown()
        && !IngamePopupGeneral.PopupsShown() && !Storytelling.IsRunning && !IsShowRunning;

    // The credits have no screen that would hear of anything, and the flight to the next place hides the interface.
    static bool IsShowRunning => IntegrationCallbacks.OnProgressReady == null || GuiBase.GetPopupParent() is { Active: false }
        || EngineAdManager.IsShowingAny;

    /// <summary>
    /// The player has just sent away a popup that came by itself. Presents, letters and offers wait for a while, or until
    /// another map opens: nobody has to go through a row of them.
    /// </summary>
    public static bool IsAfterVisit => IngamePopupGeneral.SecondsSinceVisit < CalmSeconds;

    /// <summary>For what opens a popup, and can wait a little longer.</summary>
    public static bool AllowsVisit => IsNow && !IsAfterVisit;

    /// <summary>At once if it is quiet. What it answers runs as long as the arrival waits.</summary>
    public static RoutineHandle Await(Action arrival) => CommonScript.StartCoroutine(AwaitRoutine(static () => IsNow, arrival));

    /// <inheritdoc cref="AllowsVisit"/>
    public static void AwaitVisit(Action arrival) => CommonScript.StartCoroutine(AwaitRoutine(static () => AllowsVisit, arrival));

    static IEnumerator AwaitRoutine(Func<bool> isTime, Action arrival)
    {
        while (!isTime()) yield return null;
        arrival();
    }
}
