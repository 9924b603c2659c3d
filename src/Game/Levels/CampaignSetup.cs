namespace Mirelglow;

/// <summary>The order of campaigns and what opens them.</summary>
public abstract class CampaignSetupAbstract
{
    /// <summary>The next one that has levels, or <see cref="Campaign.None"/>.</summary>
    public Campaign GetNextCampaign(Campaign campaign) => throw new NotImplementedException();
    public Campaign GetPrevCampaign(Campaign campaign) => throw new NotImplementedException();
    public bool IsUnlockedByDefault(Campaign campaign) => GetNextCampaign(Campaign.None) == campaign;
    /// <summary>The campaigns that come before it: one or none.</summary>
    public List<Campaign> GetCampaignRequirements(Campaign campaign) => throw new NotImplementedException();
    public virtual LevelRequirements? GetRequirements(Campaign campaign) => throw new NotImplementedException();
    public Race GetRace(Campaign campaign) => Race.None;
}

/// <summary>This game's campaigns.</summary>
public sealed class CampaignSetup : CampaignSetupAbstract
{
    public override LevelRequirements GetRequirements(Campaign campaign) => throw new NotImplementedException();
}
