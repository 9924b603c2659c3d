namespace Mirelglow;

/// <summary>The look of a cage; its square knows whether it holds.</summary>
public sealed class Cage : Component
{
    public List<CampaignRelatedObject> campaignRelatedObjects = [];

    public void ManualStart(Cell cell)
    {
        if (campaignRelatedObjects.Count > 0)
            CampaignRelatedObject.SetActiveObject(campaignRelatedObjects, The.levelCampaign);
    }
}
