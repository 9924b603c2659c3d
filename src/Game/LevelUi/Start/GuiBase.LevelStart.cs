/*
 * Turns a place in a campaign into the popup that fits it. TryShowDifficultySelectorPopup finds
 * the level, settles what closing does and handles a missing level or a waiting story; Open then
 * picks the popup by the action that ActionOf reads from the progress. Popups that unlock
 * something get startAgain, which runs the whole choice anew with the changed state.
 */
namespace Mirelglow;

// The one way into a level, from wherever the player comes.
public static partial class GuiBase
{
    /// <summary>The start popup that was shown last, while it lives.</summary>
    public static DifficultySelectorPopup? DifficultySelectorPopup { get => Shared.StartPopup.Alive(); set => Shared.StartPopup = value; }

    /// <summary>Opens what the level's kind and state call for: its start, its requirements, a campaign to unlock.</summary>
    /// <param name="loadMenuOnCancel">Closing the popup leads back to the map, whatever <paramref name="onClose"/> says.</param>
    public static void TryShowDifficultySelectorPopup(CampaignLevelIndex? campaignLevelIndex, bool loadMenuOnCancel, Action? onClose)
    {
        // A copy, because the place may be corrected below while the campaign first asked for is
        // still needed if no level is found.
        var place = campaignLevelIndex;
        var level = Find(place);
        if (level == null && place != null && !The.setup.hasRealCampaignsOnWorldMap)
        {
            // A number past a campaign's end means the campaigns after it.
            place = CampaignLevelIndex.ConstructCorrectLevelIndex(place.campaign, place.levelIndex);
            level = Find(place);
        }
        if (loadMenuOnCancel)
        {
            if (onClose != null) Log.Warning("onClose action resetted to loadworldmap");
            // Replaces the caller's action rather than adding to it.
            onClose = The.scenesLogic.LoadWorldMapSceneOrMenu;
        }
        if (level == null || place == null)
        {
            // With no level to open, the player is sent to choose a campaign, beginning from the
            // one after the campaign asked for.
            CampaignSelectionScreen.ShowPopup(The.campaignSetup.GetNextCampaign(campaignLevelIndex?.campaign ?? Campaign.None),
                null, onClose);
            return;
        }
        // A waiting story comes before the level, and onClose is not called on that path. The
        // restart passes null for onClose; with loadMenuOnCancel the way back to the map is set
        // again.
        if (StoryOrder.IsWaitingBefore(place)) Scenery.LeadToStory(place.campaign);
        else Open(level, place, onClose, startAgain: () => TryShowDifficultySelectorPopup(place, loadMenuOnCancel, null));
    }

    static void Open(LevelConfigAbstract level, CampaignLevelIndex place, Action? onClose, Action startAgain)
    {
        // In the Dev game each level counts as unlocked.
        switch (ActionOf(level, The.gameKind == GameKind.Dev))
        {
            case LevelButtonAction.NoAction: break;
            // The full name means the popup class, not the property of the same name above.
            case LevelButtonAction.StartLevel: Mirelglow.DifficultySelectorPopup.ShowPopup(level, onClose); break;
            case LevelButtonAction.ShowLevelRequirements:
                LevelUnlockPopup.ShowPopup(level, () =>
                {
                    // Checked again without the free pass: while the requirements are still unmet,
                    // a restart would only open this popup again.
                    if (ActionOf(level, isFree: false) != LevelButtonAction.ShowLevelRequirements) startAgain();
                }, onClose, false);
                break;
            case LevelButtonAction.ShowLevelUnlock: LevelUnlockFitsPopup.ShowPopup(level, onClose); break;
            case LevelButtonAction.CampaignUnlockScreen:
                CampaignUnlockPopup.ShowPopup(place.campaign, () =>
                {
                    // Restarts only if the campaign was really unlocked.
                    if (ProgressLogic.IsCampaignUnlocked(place.campaign)) startAgain();
                }, onClose, true);
                break;
            case LevelButtonAction.ShowBonusPopupStart: PopupBonusStart.ShowPopup(onClose, level); break;
            case LevelButtonAction.ShowBonusPopupLocked: PopupBonusUnavailable.ShowPopup(onClose, level); break;
            case LevelButtonAction.ShowBonusPopupForUnlocking: PopupBonusUnlockFits.ShowPopup(level, onClose); break;
            case LevelButtonAction.StartLockerLevel: LockerLevelStart.ShowPopup(onClose, level); break;
            case var unknown: Log.Error("Unknown action :" + EnumText.Name(unknown)); break;
        }
    }

    static LevelConfigAbstract? Find(CampaignLevelIndex? place) =>
        place == null ? null : The.campaigns.GetLevelByIndex(place.campaign, place.levelIndex, false);

    /// <summary>
    /// A level without parameters is treated as a normal one. When isFree is set, the player's
    /// progress is not asked.
    /// </summary>
    internal static LevelButtonAction ActionOf(LevelConfigAbstract level, bool isFree) =>
        ProgressLogic.GetLevelStateConfig(level.levelParameters?.levelType ?? LevelType.Normal,
            isFree ? UnlockState.Unlocked : ProgressLogic.GetLevelUnlockState(level)).action;
}
