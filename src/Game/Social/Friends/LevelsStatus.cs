namespace Mirelglow;

/// <summary>What a player has reached, as friends see it.</summary>
public sealed class LevelsStatus : IRecord
{
    [Json] public Dictionary<Campaign, CampaignInfo> levels = [];

    public void AddScore(Campaign campaign, int level, int score)
    {
        if (!levels.TryGetValue(campaign, out var info))
            levels[campaign] = info = new CampaignInfo();
        info.AddScore(level, score);
    }
}

/// <summary>What a player has reached in one campaign, as friends see it.</summary>
public sealed class CampaignInfo : IRecord
{
    [Json] public int lastLevel;
    /// <summary>The best score by level.</summary>
    [Json] public Dictionary<int, int> levelScores = [];

    /// <summary>Scores only grow.</summary>
    public void AddScore(int level, int score)
    {
        lastLevel = Math.Max(lastLevel, level);
        if (score > levelScores.GetValueOrDefault(level)) levelScores[level] = score;
    }

    public override string ToString() =>
        $"Last level: {lastLevel}, levelScores count: {levelScores.Count}, "
        + $"levelScores: {string.Concat(levelScores.Select(best => $"{best.Key}={best.Value}  "))}";
}

/// <summary>What a friend has scored, as a partner's network tells it.</summary>
public sealed class FriendScores(string uid, long scores)
{
    public readonly string uid = uid;
    public readonly long scores = scores;

    public override string ToString() => $" UID: {uid} SCORE: {scores}";
}
