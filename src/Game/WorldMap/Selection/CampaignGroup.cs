namespace Mirelglow;

/// <summary>A world on the screen of all places: its own card, and what holds the cards of its campaigns.</summary>
public sealed class CampaignGroup : Component
{
    public required CampaignGroupsButton world;
    public required SceneObject campaigns;

    public List<CampaignGroupsButton> Cards => campaigns.AllInChildren<CampaignGroupsButton>(inactiveToo: true);
}
