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

/// <summary>Desktops have no such service. This one signs the device in, and keeps the best results beside the saves.</summary>
public sealed class LocalGamesService : IGamesService
{
    const string KeyStart = "gamesService.";

    public bool IsSignedIn { get; private set; }
    public string UserId => IsSignedIn ? DeviceUniqueIdentifier.Get() ?? "" : "";

    /// <summary>Of a leaderboard or an achievement; 0 when nothing was reported.</summary>
    public static double Best(string id) =>
        double.TryParse(Store.Get(KeyStart + id, null), CultureInfo.InvariantCulture, out double best) ? best : 0;

    public void SignIn(Action<bool> done) => Later(() => done(IsSignedIn = true));
    public void ReportScore(long score, string leaderboardId, Action<bool> done) => Keep(leaderboardId, score, done);
    public void ReportProgress(string achievementId, double percent, Action<bool> done) => Keep(achievementId, percent, done);
    public void ShowAchievements() => Log.Info("This system has no screen for achievements.");

    void Keep(string id, double result, Action<bool> done)
    {
        bool isTaken = IsSignedIn && id != "";
        if (isTaken && result > Best(id)) Store.Set(KeyStart + id, result.ToString(CultureInfo.InvariantCulture));
        Later(() => done(isTaken));
    }

    static void Later(Action answer) => UIUtils.SetTimeout(answer, 1, nameof(LocalGamesService), dontDestroy: true);
}
