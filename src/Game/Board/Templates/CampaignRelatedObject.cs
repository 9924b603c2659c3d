namespace Mirelglow;

/// <summary>The look of a piece in one campaign.</summary>
[Data]
public sealed class CampaignRelatedObject
{
    public Campaign campaign;
    public SceneObject? go;
}
