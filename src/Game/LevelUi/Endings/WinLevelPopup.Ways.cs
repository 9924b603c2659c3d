using System.Collections;

namespace Mirelglow;

// Where the player goes from a won level.
public partial class WinLevelPopup
{
    // One press leads away; the next ones must not start a second journey.
    bool isLeaving;

    void Leave(Action onWay)
    {
        if (isLeaving) return;
        isLeaving = true;
        LevelAds.ShowThen(VideoAdsPlace.AfterWinLevelAuto, onWay);
    }

    void Replay() => Leave(() =>
    {
        Cancel();
        The.scenesLogic.Replay();
    });

    void QuitAction() => Leave(() =>
    {
        Cancel();
        The.scenesLogic.QuitGame();
    });

    void GoOn()
    {
        if (currentLevel?.levelParameters is not { } place) return;
        bool toMap = place.actionAfterLevelKind == ActionAfterLevelKind.WorldMap || The.config.HasFlag(Flag.AlwaysToWorldmapAfterLevels);
        if (place.AfterScene is { Length: > 0 } scene)
            Leave(() =>
            {
                Cancel();
                PreloadScreen.Load(scene);
            });
        else if (ScenesLogic.IsOutsideCampaign)
            Leave(() =>
            {
                Cancel();
                The.scenesLogic.NextLevel();
            });
        else if (toMap && The.config.HasFlag(Flag.Mirelglow)) LeaveToStory(place);
        else if (toMap) Leave(LeaveToMap);
        else
        {
            Cancel();
            Shared.ButtonNextClick?.Invoke(place.campaign, place.index);
            if (!PopupsShown()) The.scenesLogic.NextLevel();
        }
    }

    // The story decides what follows a level. When it has nothing more to say, the way leads to the map.
    void LeaveToStory(LevelParameters place)
    {
        onClose = null;
        Leave(() =>
        {
            Shared.ButtonNextClick?.Invoke(place.campaign, place.index);
            // On the board, which stays when the story closes this popup.
            (The.gameLogicAbstract ?? (Component)this).StartRoutine(AfterStoryRoutine());
        });
    }

    IEnumerator AfterStoryRoutine()
    {
        while (!PreloadScreen.IsShown() && !ScenesLogic.loading)
        {
            if (!popups.Exists(other => other != this && (other.popupShown || other.popupInHidingProcess)))
            {
                LeaveToMap();
                yield break;
            }
            yield return null;
        }
    }

    void LeaveToMap()
    {
        The.scenesLogic.LoadWorldMapSceneOrMenu();
        if (IsActive()) Cancel();
    }

    void GiveRewardAgain(bool watched)
    {
        if (!watched || model is not { Rubies: > 0 } result) return;
        Wealth.Add(WealthType.RUBIES, result.Rubies, TransactionType.BonusIncome);
        GuiBase.UpdateResourceListeners(ResourceType.Ruby, "WinReward");
        Leave(LeaveToMap);
    }
}
