using System.Text;

namespace Mirelglow;

/// <summary>Knows what one games service calls the game's levels and achievements.</summary>
public abstract class LeaderboardAchievementAbstract
{
    public virtual void Init() { }

    public virtual void Authenticate() =>
        LeaderboardAchievementService.Platform.SignIn(LeaderboardAchievementService.ProcessAuthentication);

    public abstract void ShowLeaderboard(string leaderboardName);
    public abstract void ShowUI();

    /// <summary>These two are empty where the service has none.</summary>
    public abstract string GetLeaderboardId(Campaign campaign, int levelIndex);
    public abstract string GetAchievementId(string campaign, int index);

    protected static string AchievementKey(string campaign, int index) => $"ACH_{campaign.ToUpperInvariant()}{index}";
}

/// <summary>This service hands out ids of its own. Whoever publishes the game there lists them in two assets.</summary>
public sealed class LeaderboardAchievementGooglePlus : LeaderboardAchievementAbstract
{
    /// <summary>The service's ids by the game's, which are in capitals.</summary>
    public Dictionary<string, string> leaderboards = [], achievements = [];

    public override void Init()
    {
        achievements = ReadIds("achievements");
        leaderboards = ReadIds("leaderboards");
    }

    static Dictionary<string, string> ReadIds(string kind) =>
        Assets.Read(kind + The.config.gameId) is { } bytes ? DictionaryParser.Parse(Encoding.UTF8.GetString(bytes))! : [];

    public override string GetLeaderboardId(Campaign campaign, int levelIndex)
    {
        string name = EnumText.Name(campaign), key = $"LEAD_{name.ToUpperInvariant()}{levelIndex}";
        if (leaderboards.TryGetValue(key, out string? id)) Log.Info($"Leaderboard {key} found:{id}");
        else Log.Warning($"Leaderboard not found for level: {name}-{levelIndex} -> asking GooglePlus.GetLeaderboardName");
        return id ?? "";
    }

    public override string GetAchievementId(string campaign, int index)
    {
        string key = AchievementKey(campaign, index);
        Log.Info(achievements.TryGetValue(key, out string? id)
            ? $"Achievement {key} found:{id}"
            : $"Achievement not found for level: {campaign}-{index}");
        return id ?? "";
    }

    public override void ShowLeaderboard(string leaderboardName) =>
        Log.Info("PlayGamesPlatform ShowLeaderboard instance is null for leaderboard " + leaderboardName);

    public override void ShowUI() { }
}

/// <summary>This one takes the game's own ids. No build chooses it.</summary>
public sealed class LeaderboardAchievementGameCenter : LeaderboardAchievementAbstract
{
    public override string GetLeaderboardId(Campaign campaign, int levelIndex) =>
        $"LEAD_{CampaignLevelIndex.GetLevelNumber(campaign, levelIndex)}";

    public override string GetAchievementId(string campaign, int index) => AchievementKey(campaign, index);
    public override void ShowLeaderboard(string leaderboardName) { }
    public override void ShowUI() => LeaderboardAchievementService.Platform.ShowAchievements();
}
