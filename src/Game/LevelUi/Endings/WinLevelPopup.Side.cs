/*
 * Decides what stands beside the result of a win. SyncLoginPanel can be run again at any time: it
 * works out afresh which of login, friends and leaderboard are available and shows or hides each.
 */
namespace Mirelglow;

// Friends, a login or the leaderboard beside the result.
public partial class WinLevelPopup
{
    public void SyncLoginPanel()
    {
        if (loginButton != null)
        {
            // The login button calls back here, so the panel is rebuilt when the login state
            // changes.
            loginButton.callback = SyncLoginPanel;
            loginButton.SetLevelConfig(currentLevel);
        }
        bool hasLeaderboard = Integration.EnabledLeaderboards, canLogin = Auth.CanLogin();
        bool hasFriends = Friends.IsFriendsSupported() && !ScenesLogic.IsOutsideCampaign && AfterFirstChapter.HasCome;
        if (LeaderBoardsButton != null)
        {
            LeaderBoardsButton.Owner.Active = hasLeaderboard;
            LeaderBoardsButton.OnClick.Set(OpenLeaderboards);
        }
        if (loginButton != null && friendScores != null)
        {
            // Login goes before friends: with both possible, the button shows and the scores stay
            // hidden.
            loginButton.Owner.Active = canLogin;
            friendScores.Owner.Active = !canLogin && hasFriends;
            if (friendScores.Owner.Active) friendScores.SetLevelConfig(currentLevel);
        }
        sidePanel?.SetVisible(loginButton != null && friendScores != null && (canLogin || hasFriends)
            || LeaderBoardsButton != null && hasLeaderboard);
    }

    void OpenLeaderboards()
    {
        Integration.ShowLeaderboard(currentLevel);
        TarvikHelper.CheckTarvikOffers();
    }
}
