using System.Collections;

namespace Mirelglow;

/// <summary>The way from the menu into the world: to the furthest place, or for a new player through the opening clip.</summary>
public sealed class MenuMirelAnimation : LoadSceneButton
{
    /// <summary>The button has sprung back by then.</summary>
    const float CountdownSeconds = 0.1f;

    RoutineHandle countdown;

    protected override void OnSceneStart() => Get<Button>()?.OnClick.Set(() =>
    {
        if (!countdown.IsRunning) countdown = StartRoutine(CountdownRoutine());
    });

    IEnumerator CountdownRoutine()
    {
        yield return Wait.For(CountdownSeconds);
        // Whoever has found the cauldron has seen the clip, even without a win.
        if (ProgressLogic.HighestUnlockedLevel >= 2 || The.questManager.IsFinishedQuest(EQuestType.MirelCauldron))
            ProgressLogic.StartMaxCampaign();
        // The clip's last picture stays until the doors have closed over it.
        else VideoPopup.ShowOnce(EQuestType.MirelCauldron, () => ProgressLogic.StartCampaign(loadCampaign), pauseOnly: true);
    }
}
