namespace Mirelglow;

/// <summary>What cards, gates and popups say about a campaign.</summary>
public static class CampaignTexts
{
    public static string NameKey(Campaign campaign) => $"Campaign{(int)campaign}Name";
    public static string Name(Campaign campaign) => Localization.Get(NameKey(campaign));

    /// <summary>Its first and last level, counted over all campaigns.</summary>
    public static string LevelRange(Campaign campaign)
    {
        int first = The.campaigns.GetStartLevelIndex(campaign), last = The.campaigns.GetEndLevelIndex(campaign);
        return first == last ? $"{first}" : $"{first}-{last}";
    }
}
