namespace Mirelglow;

/// <summary>
/// Which levels belong to which campaign. Campaigns keep the order in which they were registered, and looking one up
/// registers it.
/// </summary>
public sealed class Campaigns
{
    public OrderedDictionary<Campaign, List<LevelConfigAbstract?>> campaigns = [];
    /// <summary>As configured; <see cref="Clear"/> keeps it.</summary>
    public Dictionary<Campaign, int> levelCount = [];

    public List<LevelConfigAbstract?> GetCampaign(Campaign campaign) => throw new NotImplementedException();
    public List<LevelConfigAbstract?> GetLevels(Campaign campaign) => GetCampaign(campaign);
    public bool HasCampaign(Campaign campaign) => campaigns.ContainsKey(campaign);
    public int GetLevelCount(Campaign campaign) => throw new NotImplementedException();
    public void SetLevelCount(Campaign campaign, int count) => throw new NotImplementedException();
    public void Set(Campaign campaign, int index, LevelConfigAbstract level) => throw new NotImplementedException();
    public void Add(Campaign campaign, LevelConfigAbstract level) => throw new NotImplementedException();
    public void Clear() => campaigns.Clear();
    public LevelConfigAbstract? GetLevelByIndex(Campaign campaign, int index, bool assert = true) => throw new NotImplementedException();
    public int GetTotalLevelCount() => throw new NotImplementedException();
    public int GetCampaignCount() => campaigns.Count;
    public IEnumerable<Campaign> GetCampaigns() => campaigns.Keys;
    public IEnumerable<LevelConfigAbstract?> GetAllLevels() => campaigns.Values.SelectMany(levels => levels);
    public int GetStartLevelIndex(Campaign campaign) => throw new NotImplementedException();
    public int GetEndLevelIndex(Campaign campaign) => throw new NotImplementedException();
    public int GetMaxStarsInCampaign(Campaign campaign) => GetLevelCount(campaign) * The.setup.maxStars;
    public CampaignConfig? GetCampaignConfig(Campaign campaign) => throw new NotImplementedException();
    public Campaign GetMaxCampaignFromList(List<Campaign> list) => throw new NotImplementedException();
    public Campaign GetMaxCampaignFromListWithLevels(Dictionary<Campaign, CampaignInfo> friend) => throw new NotImplementedException();
    public int GetMaxTotalIndexFromListWithLevels(Dictionary<Campaign, CampaignInfo>? friend) => throw new NotImplementedException();
}
