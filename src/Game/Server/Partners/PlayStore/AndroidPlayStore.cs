using System.Collections;
using Account = Mirelglow.Auth;

namespace Mirelglow;

/// <summary>
/// The usual store of this game. Nobody waits for its login: the game begins with the device's save, and the server's follows.
/// </summary>
public class AndroidPlayStore : PlayStoreService
{
    /// <summary>The advertising id, or the user of the system's games service; none until it is known.</summary>
    string? userId;
    RoutineHandle login;

    public override void Auth(string userID)
    {
        Log.Info("AndroidPlayStore auth");
        if (The.config.HasFlag(Flag.AuthorizeByGoogle))
        {
            LeaderboardAchievementService.Init(OnSocialReady);
            return;
        }
        Integration.OnAuthorizationSuccessSaveReady();
        OnAuthorized();
        AuthorizeWithGoogleAdId();
    }

    public void OnSocialReady(bool success)
    {
        if (!success)
        {
            Account.SetReady();
            return;
        }
        userId = LeaderboardAchievementService.GetUserId();
        StartRoutine(RequestAuthCoroutine(GetAuthRequest()));
    }

    public override AuthRequest? GetAuthRequest() =>
        Account.IsAuthEnabled() && LeaderboardAchievementService.IsAuthenticated() ? DeviceLogin(userId) : null;

    public void AuthorizeWithGoogleAdId()
    {
        userId = FCMBridge.GetGoogleAdId();
        if (string.IsNullOrEmpty(userId))
        {
            Log.Error("Unable to obtain GetGoogleAdId for authorization");
            return;
        }
        StatisticCollector.SetUserId(Account.AliasOf(userId));
        if (!Account.HasLogedInWithPartner() && !login.IsRunning) login = StartRoutine(GoogleAdIdAuthCoroutine(userId));
    }

    public IEnumerator GoogleAdIdAuthCoroutine(string googleAdId)
    {
        yield return RequestAuthCoroutine(new AuthRequest(googleAdId, "googleadid"));
        if (Account.IsAuthorized() && The.gameKind == GameKind.Campaign) OnlineSaves.Reinit();
    }

    public override string? GetClientId() => userId;
    public override string GetClientIdToDisplay() => Account.AliasOf(userId ?? "");
    public override bool CanLoginWithGoogle() => false;
    public override bool EnabledLeaderboards() => LeaderboardAchievementService.IsAuthenticated();

    public override void ShowLeaderboard(Campaign campaign, int levelIndex) =>
        LeaderboardAchievementService.ShowLeaderboard(campaign, levelIndex);

    /// <summary>
    /// There is no network to post on: the player gets a postcard to copy, and an unasked win goes to the level's leaderboard.
    /// </summary>
    public override void CallStreamPublish(ShareObject shareObject, bool automatic)
    {
        if (!automatic) PostcardPopup.ShowPost(shareObject);
        else if (shareObject.type == ShareActionTypes.Win && The.levelAbstract?.levelParameters is { } place)
            LeaderboardAchievementService.PublishScore(place.campaign, place.index, ProgressLogic.GetLeaderboardScore());
    }
}
