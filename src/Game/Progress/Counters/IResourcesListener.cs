namespace Mirelglow;

/// <summary>A counter on the screen.</summary>
public interface IResourcesListener
{
    void RemoveResourceListener();
    void AddResourceListener();
    void UpdateResources();
    void AnimateListener();
    ResourceType GetResourceType();

    /// <summary>Where flying rewards go.</summary>
    SceneObject GetResourceObject();
}
