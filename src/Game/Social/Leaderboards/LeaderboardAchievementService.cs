/*
 * Routes sign-in, scores and achievements through two objects kept in the current host's state.
 * The provider turns levels into ids and shows screens; the platform knows who is signed in and
 * takes the reports. Init picks the provider and starts the sign-in, whose answer returns through
 * ProcessAuthentication to the login buttons and the stored callback. While there is no provider,
 * calls on it do nothing.
 */
namespace Mirelglow;

/// <summary>
/// The game's door to the system's games service. Without <see cref="Init"/> nobody is signed in and nothing is reported.
/// </summary>
public static class LeaderboardAchievementService
{
    const double Unlocked = 100;

    sealed class Connection
    {
        public IGamesService Platform = new LocalGamesService();
        public LeaderboardAchievementAbstract? Provider;
        public Action<bool>? OnAuthenticated;
    }

    static Connection State => Host.Current.State<Connection>();

    public static IGamesService Platform { get => State.Platform; set => State.Platform = value; }
    public static LeaderboardAchievementAbstract? instance => State.Provider;

    /// <summary>In a build without a games service the action is never called.</summary>
    public static void Init(Action<bool> onAuthenticated)
    {
        // Stored before Authenticate, because ProcessAuthentication reads it from the state when
        // the answer arrives.
        State.OnAuthenticated = onAuthenticated;
        Log.Info("initialize leaderboard/achievement service");
        if (The.config.featureList.Contains(Features.Android.GooglePlayGames)) State.Provider = new LeaderboardAchievementGooglePlus();
        if (instance == null) Log.Error("Could not create LeaderboardAchievementService instance");
        // Init comes first so that the provider can load its ids before a sign-in lets scores
        // through; PublishScore would find no id otherwise.
        instance?.Init();
        instance?.Authenticate();
    }

    public static bool IsAuthenticated() => Platform.IsSignedIn;
    public static string GetUserId() => Platform.UserId;

    public static void ProcessAuthentication(bool success)
    {
        // The user id doubles as the login at the game server, so the log gets only an alias of
        // it.
        Log.Info(success ? "Game center authenticated for user: " + Auth.AliasOf(GetUserId()) : "Failed to authenticate with Game Center.");
        LoginButtons.SyncAllLoginButtons();
        State.OnAuthenticated?.Invoke(success);
    }

    public static void ShowUI() => instance?.ShowUI();
    public static void ShowLeaderboard(string leaderboardName) => instance?.ShowLeaderboard(leaderboardName);

    public static void ShowLeaderboard(Campaign campaign, int levelIndex) =>
        instance?.ShowLeaderboard(instance.GetLeaderboardId(campaign, levelIndex));

    public static void PublishScore(Campaign campaign, int levelIndex, long score)
    {
        // A provider returns an empty id for a level without a leaderboard. The length check
        // treats that like a missing provider, so nothing is sent.
        if (!IsAuthenticated()) Log.Info("Not authenticated to report scores");
        else if (instance?.GetLeaderboardId(campaign, levelIndex) is { Length: > 0 } id) ReportScore(score, id);
        else Log.Info("No id found for leaderboard - ");
    }

    public static void ReportScore(long score, string leaderboardId)
    {
        Log.Info($"Reporting score {score} on leaderboard {leaderboardId}");
        Platform.ReportScore(score, leaderboardId, success => LogResult(success, "score to leaderboard " + leaderboardId));
    }

    public static void UnlockAchievement(string campaign, int index)
    {
        if (IsAuthenticated() && instance != null) ReportAchievement(instance.GetAchievementId(campaign, index), Unlocked);
        else Log.Info("Not authenticated to unlock achievements");
    }

    /// <param name="progress">In percent.</param>
    public static void ReportAchievement(string achievementId, double progress)
    {
        Log.Info($"Reporting progress {progress} on achievement {achievementId}");
        Platform.ReportProgress(achievementId, progress, success => LogResult(success, "achievement " + achievementId));
    }

    static void LogResult(bool success, string what) => Log.Info((success ? "Successfully reported " : "Failed to report ") + what);
}
