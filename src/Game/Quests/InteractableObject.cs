namespace Mirelglow;

/// <summary>A thing on the map that gives something. Not built yet: it can only be found.</summary>
public sealed class InteractableObject : Component
{
    public string rewardId = "";
    public List<Campaign> enableForCampaigns = [];

    public bool AvailableForCampaign(Campaign campaign) => enableForCampaigns.Contains(campaign);
}
