/*
 * Shows the choice of places and a locked place, after BringLevelsAndSave has loaded the levels
 * and checked the save.
 */
namespace Mirelglow;

public static partial class PopupSamples
{
    [Sample<CampaignSelectionScreen>] static void ChoosePlace()
    {
        BringLevelsAndSave();
        CampaignSelectionScreen.ShowPopup(ProgressLogic.GetMaxUnlockedCampaign(LevelType.Normal), static _ => { }, null);
    }

    [Sample<CampaignSelectionScreen>] static void ZoomIntoPlace()
    {
        ChoosePlace();
        // The cards exist only once the screen is open, so it is opened first; if another popup is
        // on top, no card is animated.
        if (IngamePopupGeneral.GetLastVisiblePopup() is CampaignSelectionScreen choice)
            choice.campaignButtonList.ForEach(static card => card.buttonAnimation = true);
    }

    [Sample<CampaignUnlockPopup>] static void PlaceLocked()
    {
        BringLevelsAndSave();
        CampaignUnlockPopup.ShowPopup(Campaign.FourthCampaign, null, null, forced: true);
    }

    static void BringLevelsAndSave()
    {
        AllLevels.InitializeLevels();
        Saves.CheckProgress();
    }
}
