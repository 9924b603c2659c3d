namespace Mirelglow;

/// <summary>
/// Which levels belong to which campaign. Campaigns keep the order in which they were registered, and looking one up
/// registers it.
/// </summary>
public sealed class Campaigns
{
    /// <summary>The level with index k stands at k - 1; gaps are none.</summary>
    public OrderedDictionary<Campaign, List<LevelConfigAbstract?>> campaigns = [];
    /// <summary>As configured; <see cref="Clear"/> keeps it.</summary>
    public Dictionary<Campaign, int> levelCount = [];

    public List<LevelConfigAbstract?> GetCampaign(Campaign campaign)
    {
        if (!campaigns.TryGetValue(campaign, out var levels))
            campaigns.Add(campaign, levels = []);
        return levels;
    }

    public List<LevelConfigAbstract?> GetLevels(Campaign campaign) => GetCampaign(campaign);
    public bool HasCampaign(Campaign campaign) => campaigns.ContainsKey(campaign);

    /// <summary>The configured count or that of the levels there are, whichever is larger.</summary>
    public int GetLevelCount(Campaign campaign) =>
        Math.Max(campaigns.GetValueOrDefault(campaign)?.Count ?? 0, levelCount.GetValueOrDefault(campaign));

    public void SetLevelCount(Campaign campaign, int count)
    {
        GetCampaign(campaign);
        levelCount[campaign] = count;
    }

    public void Set(Campaign campaign, int index, LevelConfigAbstract level)
    {
        var levels = GetCampaign(campaign);
        while (levels.Count < index) levels.Add(null);
        levels[index - 1] = level;
        The.config.UpdateLevelCount(campaign, index);
    }

    public void Add(Campaign campaign, LevelConfigAbstract level)
    {
        var levels = GetCampaign(campaign);
        if (levels is [null, ..]) levels.Clear();
        levels.Add(level);
    }

    public void Clear() => campaigns.Clear();

    public LevelConfigAbstract? GetLevelByIndex(Campaign campaign, int index, bool assert = true)
    {
        var levels = GetCampaign(campaign);
        foreach (var level in levels)
            if (level != null && level.levelParameters?.index == index) return level;
        if (assert) Log.Warning($"Index {index} not found for campaign {EnumText.Name(campaign)} ( Level count = {levels.Count})");
        return null;
    }

    public int GetTotalLevelCount() => campaigns.Keys.Sum(GetLevelCount);
    public int GetCampaignCount() => campaigns.Count;
    public IEnumerable<Campaign> GetCampaigns() => campaigns.Keys;

    /// <summary>With the gaps.</summary>
    public IEnumerable<LevelConfigAbstract?> GetAllLevels() => campaigns.Values.SelectMany(levels => levels);

    /// <summary>The campaign's first level, counted over all; past the last campaign the count of all levels.</summary>
    public int GetStartLevelIndex(Campaign campaign)
    {
        int sum = 0;
        foreach (var registered in campaigns.Keys)
        {
            if (registered >= campaign) return sum + 1;
            sum += GetLevelCount(registered);
        }
        return sum;
    }

    public int GetEndLevelIndex(Campaign campaign) => campaigns.Keys.TakeWhile(registered => registered <= campaign).Sum(GetLevelCount);
    public int GetMaxStarsInCampaign(Campaign campaign) => GetLevelCount(campaign) * The.setup.maxStars;

    public CampaignConfig? GetCampaignConfig(Campaign campaign)
    {
        if (The.config.campaignInfo.TryGetValue(campaign, out var config)) return config;
        Log.Error(
            $"campaignInfo for {EnumText.Name(campaign)} is not set, are you sure you select your game in Build Menu after git update?");
        return null;
    }

    public Campaign GetMaxCampaignFromList(List<Campaign> list) => list.DefaultIfEmpty().Max();

    /// <summary>How far a friend is: the highest campaign with a score, or whose scores are unknown.</summary>
    public Campaign GetMaxCampaignFromListWithLevels(Dictionary<Campaign, CampaignInfo> friend)
    {
        var highest = Campaign.None;
        foreach (var (campaign, info) in friend)
            if (campaign > highest && (info.levelScores is not { Count: > 0 } || info.levelScores.Values.Any(score => score >= 1)))
                highest = campaign;
        return highest;
    }

    /// <summary>The highest level of a friend, counted over all campaigns.</summary>
    public int GetMaxTotalIndexFromListWithLevels(Dictionary<Campaign, CampaignInfo>? friend)
    {
        int highest = 0;
        foreach (var (campaign, info) in friend ?? [])
        {
            if (info.levelScores is not { Count: > 0 })
                highest = Math.Max(highest, info.lastLevel);
            else
                foreach (var (index, score) in info.levelScores)
                    if (score >= 1 && CampaignLevelIndex.ConstructValidLevelIndex(campaign, index) is { } level)
                        highest = Math.Max(highest, level.GetTotalIndex());
        }
        return highest;
    }
}
