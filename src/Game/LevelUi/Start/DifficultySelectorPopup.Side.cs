/*
 * Chooses what fills the side of the popup. SyncLoginPanel hides all the optional parts, then
 * turns on friends' scores, the login button or the minimap, adds the skip offer and finally
 * decides whether the side panel is seen. Init calls it and also hands it to the login button as a
 * callback, so it must stay repeatable.
 */
namespace Mirelglow;

// What stands beside the mission: friends, a login or a plan of the board.
public partial class DifficultySelectorPopup
{
    public void SyncLoginPanel()
    {
        // The steps below mostly turn things on, so leftovers of an earlier run must be hidden
        // first.
        DisableAll();
        if (LeaderBoardsButton != null)
        {
            LeaderBoardsButton.OnClick.Set(OpenLeaderboards);
            LeaderBoardsButton.Owner.Active = Integration.EnabledLeaderboards;
        }
        if (alwaysShowMinimap) FillMinimap(isShown: true);
        if (friendScores != null && Friends.IsFriendsSupported())
        {
            friendScores.Owner.Active = true;
            friendScores.SetLevelConfig(currentLevel);
        }
        else if (Auth.CanLogin())
        {
            // With no login button the minimap still gets its level, but is seen only if it is
            // meant to be always shown.
            if (loginButton != null) loginButton.Owner.Active = true;
            else FillMinimap(isShown: alwaysShowMinimap);
        }
        else if (!alwaysShowMinimap) ShowMinimap();
        // Has to follow DisableAll, which hides the parts of the offer.
        SyncSkipOffer();
        SyncRightPanelVisibility();
    }

    public void DisableAll()
    {
        LeaderBoardsButton?.Owner.Active = false;
        minimap?.Owner.Active = false;
        loginButton?.Owner.Active = false;
        friendScores?.Owner.Active = false;
        SkipLevelButton?.Owner.Active = false;
        SkipLevelPrice?.Owner.Active = false;
        SkipLevelGoldIcon?.Owner.Active = false;
        SkipLevelLockIcon?.Owner.Active = false;
        SkipLevelVideoIcon?.Owner.Active = false;
    }

    /// <summary>
    /// One reason of three is enough: a minimap inside a side panel, both social widgets with login
    /// or friends available, or enabled leaderboards.
    /// </summary>
    public void SyncRightPanelVisibility() => sidePanel?.SetVisible(minimap?.InParents<SidePanel>(inactiveToo: true) != null
        || loginButton != null && friendScores != null && (Auth.CanLogin() || Friends.IsFriendsSupported() && AfterFirstChapter.HasCome)
        || LeaderBoardsButton != null && Integration.EnabledLeaderboards);

    public void ShowMinimap()
    {
        friendScores?.Owner.Active = false;
        loginButton?.Owner.Active = false;
        FillMinimap(isShown: true);
    }

    void FillMinimap(bool isShown)
    {
        if (minimap == null) return;
        minimap.Owner.Active = isShown;
        // The level is passed even when the minimap stays hidden.
        minimap.SetLevelConfig(currentLevel);
    }

    public void OpenLeaderboards()
    {
        Log.Info("Opening leaderboards for:" + currentLevel);
        Integration.ShowLeaderboard(currentLevel);
    }
}
