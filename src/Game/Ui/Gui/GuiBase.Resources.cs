/*
 * Keeps the counters registered with the current host and passes refreshes on to them, by kind or
 * all at once. A listener is called from its adding until its removal.
 */
namespace Mirelglow;

// The counters on the screen.
public static partial class GuiBase
{
    public static List<IResourcesListener> ResourceListeners => Shared.ResourceListeners;

    /// <summary>
    /// Nothing checks for duplicates: a listener added twice is refreshed twice, and one removal
    /// takes out one entry.
    /// </summary>
    public static void AddResourceListener(IResourcesListener resourcesListener) => ResourceListeners.Add(resourcesListener);
    public static void RemoveResourceListener(IResourcesListener resourcesListener) => ResourceListeners.Remove(resourcesListener);

    /// <summary>Refreshes every counter of that kind.</summary>
    /// <param name="note">Why; for whoever traces it.</param>
    public static void UpdateResourceListeners(ResourceType type, string note)
    {
        // Goes over a copy, because a listener that adds or removes another while updating would
        // break the enumeration of the list itself.
        foreach (var listener in ResourceListeners.ToArray())
            if (listener.GetResourceType() == type) listener.UpdateResources();
    }

    public static void UpdateAllResourceListeners()
    {
        foreach (var listener in ResourceListeners.ToArray()) listener.UpdateResources();
    }

    public static SceneObject? GetResourceListener(ResourceType type) =>
        ResourceListeners.ToArray().FirstOrDefault(listener => listener.GetResourceType() == type)?.GetResourceObject();
}
