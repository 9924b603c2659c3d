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
}
