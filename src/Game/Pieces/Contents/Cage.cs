namespace Mirelglow;

/// <summary>The look of a cage; its square knows whether it holds.</summary>
public sealed class Cage : Component
{
    public List<CampaignRelatedObject> campaignRelatedObjects = [];

    public void ManualStart(Cell cell) => throw new NotImplementedException();
}
