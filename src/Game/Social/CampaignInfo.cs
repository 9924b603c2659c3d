namespace Mirelglow;

/// <summary>How far a friend is in one campaign.</summary>
public sealed class CampaignInfo : IRecord
{
    [Json] public int lastLevel;
    /// <summary>By level index.</summary>
    [Json] public Dictionary<int, int> levelScores = [];
}
