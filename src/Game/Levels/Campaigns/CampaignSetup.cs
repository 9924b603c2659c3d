namespace Mirelglow;

/// <summary>This game's campaigns.</summary>
public sealed class CampaignSetup : CampaignSetupAbstract
{
    public override LevelRequirements GetRequirements(Campaign campaign) =>
        The.campaigns.GetCampaignConfig(campaign)?.requirements ?? new LevelRequirements();
}
