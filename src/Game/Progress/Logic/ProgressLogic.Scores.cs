namespace Mirelglow;

public static partial class ProgressLogic
{
    /// <summary>The best so far.</summary>
    public static int GetLevelScores(Campaign campaign, int levelIndex)
    {
        if (GetCampaignProgress(campaign) is { } progress) return progress.levelProgress.GetValueOrDefault(levelIndex)?.MaxScores ?? 0;
        Log.Warning("CampaignPogress - null");
        return 0;
    }

    /// <summary>Of the running board.</summary>
    public static long GetCurrentScore() => The.gameLogicAbstract?.score ?? 0;
    public static long GetLeaderboardScore() => The.gameLogicAbstract?.GetLeaderboardScores() ?? 0;

    /// <summary>A friend's scores by level.</summary>
    public static Dictionary<int, int> GetScoreList(FriendInfo? friendInfo, Campaign campaign) =>
        friendInfo?.friendInfoResponse?.campaigns?.levels.GetValueOrDefault(campaign)?.levelScores ?? [];

    public static int GetScore(FriendInfo? friendInfo, LevelConfigAbstract? level) =>
        level?.levelParameters is { } place ? GetScoreList(friendInfo, place.campaign).GetValueOrDefault(place.index) : 0;

    /// <summary>What friends see of the player.</summary>
    public static LevelsStatus GetAllLevelScores()
    {
        var status = new LevelsStatus();
        foreach (var (campaign, progress) in The.progress?.ProgressByCampaign ?? [])
        {
            var info = new CampaignInfo();
            foreach (var (index, level) in progress.levelProgress)
            {
                if (!IsCompleted(level)) continue;
                info.levelScores[index] = level.MaxScores;
                info.lastLevel = Math.Max(info.lastLevel, index);
            }
            status.levels[campaign] = info;
        }
        return status;
    }
}
