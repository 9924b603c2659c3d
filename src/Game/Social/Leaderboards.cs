namespace Mirelglow;

/// <summary>The system's service for sign-in and leaderboards. Not built yet: nobody is ever signed in.</summary>
public static class LeaderboardAchievementService
{
    /// <summary>Without a service the action is never called.</summary>
    public static void Init(Action<bool> signedIn) => Log.Info("Could not create LeaderboardAchievementService instance");
    public static bool IsAuthenticated() => false;
    public static string GetUserId() => "";
    public static void ShowLeaderboard(string leaderboardId) { }
    public static void PublishScore(Campaign campaign, int levelIndex, long score) { }
}

/// <summary>The leaderboards of such a service.</summary>
public static class LeaderboardAchievementAbstract
{
    /// <summary>Empty when the level has none.</summary>
    public static string GetLeaderboardId(Campaign campaign, int levelIndex) => "";
}

/// <summary>Opens the leaderboards. Not built yet: no screen has it.</summary>
public static class LeaderboardsButton
{
    public static void SyncInstance() { }
}

/// <summary>Opens the system's achievements. Not built yet: no screen has it.</summary>
public static class AchievementsButton
{
    public static void SyncInstance() { }
}
