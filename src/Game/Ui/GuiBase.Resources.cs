/*
 * Keeps the list of resource counters in the current host's state and refreshes those of one type
 * on request. A counter joins with AddResourceListener and is called until RemoveResourceListener
 * takes it out.
 */
namespace Mirelglow;

public static partial class GuiBase
{
    sealed class Counters
    {
        public readonly List<IResourcesListener> All = [];
    }

    public static List<IResourcesListener> ResourceListeners => Host.Current.State<Counters>().All;

    public static void AddResourceListener(IResourcesListener resourcesListener) => ResourceListeners.Add(resourcesListener);
    public static void RemoveResourceListener(IResourcesListener resourcesListener) => ResourceListeners.Remove(resourcesListener);

    /// <summary>Refreshes every counter of that kind.</summary>
    /// <param name="note">Why; for whoever traces it.</param>
    public static void UpdateResourceListeners(ResourceType type, string note)
    {
        // Walks a copy, because a listener that joins or leaves during its own refresh would
        // otherwise break the loop.
        foreach (IResourcesListener listener in ResourceListeners.ToArray())
            if (listener.GetResourceType() == type) listener.UpdateResources();
    }
}
