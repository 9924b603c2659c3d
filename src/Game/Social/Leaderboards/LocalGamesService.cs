using System.Globalization;

namespace Mirelglow;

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
