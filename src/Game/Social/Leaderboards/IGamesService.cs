using System.Globalization;

namespace Mirelglow;

/// <summary>The system's service for sign-in, scores and achievements. Its answers come in a later frame.</summary>
public interface IGamesService
{
    bool IsSignedIn { get; }
    /// <summary>It serves as the login at the game server, so it belongs into no log.</summary>
    string UserId { get; }

    void SignIn(Action<bool> done);
    void ReportScore(long score, string leaderboardId, Action<bool> done);
    void ReportProgress(string achievementId, double percent, Action<bool> done);
    void ShowAchievements();
}
