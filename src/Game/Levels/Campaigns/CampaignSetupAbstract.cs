namespace Mirelglow;

/// <summary>The order of campaigns and what opens them.</summary>
public abstract class CampaignSetupAbstract
{
    static IReadOnlyList<Campaign> All => EnumText.Values<Campaign>();

    /// <summary>The next one that has levels, or <see cref="Campaign.None"/>.</summary>
    public Campaign GetNextCampaign(Campaign campaign) => All.FirstOrDefault(other => other > campaign && HasLevels(other));

    public Campaign GetPrevCampaign(Campaign campaign) => All.LastOrDefault(other => other < campaign && HasLevels(other));

    static bool HasLevels(Campaign campaign) => The.campaigns.GetLevelCount(campaign) > 0;

    public bool IsUnlockedByDefault(Campaign campaign) => GetNextCampaign(Campaign.None) == campaign;

    /// <summary>The campaigns that come before it: one or none.</summary>
    public List<Campaign> GetCampaignRequirements(Campaign campaign) =>
        GetPrevCampaign(campaign) is var before and not Campaign.None ? [before] : [];

    /// <summary>The campaign's own requirements, else those of its first level.</summary>
    public virtual LevelRequirements? GetRequirements(Campaign campaign)
    {
        if (The.campaigns.GetCampaignConfig(campaign) is not { } config)
        {
            Log.Error($"No config for campaign: {EnumText.Name(campaign)} expect NPE later. And guys please BUILD MENU it totally!");
            return null;
        }
        if (config.requirements is { IsEmpty: false }) return config.requirements;
        int number = CampaignLevelIndex.GetLevelNumber(campaign, 1);
        return number == 0 ? null : AllLevels.instance?.GetLevelParameters(number - 1)?.requirements;
    }

    public Race GetRace(Campaign campaign) => Race.None;
}
