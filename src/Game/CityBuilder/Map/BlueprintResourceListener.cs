/*
 * Shows the village's blueprint count in a small resource counter, refreshed by the blueprint
 * event instead of the wallet's.
 */
namespace Mirelglow;

/// <summary>Counts blueprints. They lie in the village's save, not in the wallet, so it listens there.</summary>
public sealed class BlueprintResourceListener : ResourcesListenerSmall
{
    protected override void OnCreated()
    {
        base.OnCreated();
        RemoveResourceListener();
        CitybuilderInterface.OnChangeBlueprintCount += Refresh;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // The event is static and would otherwise keep calling this counter after its destruction.
        CitybuilderInterface.OnChangeBlueprintCount -= Refresh;
    }

    /// <summary>
    /// The count sent along is ignored, because UpdateResources reads the current one itself.
    /// </summary>
    void Refresh(int count) => UpdateResources();

    public override void UpdateResources(bool instant)
    {
        // Blueprints are shown under the Artifact type; any other type falls back to the base
        // counter.
        if (ListenerResourceType == ResourceType.Artifact) SetText(CitybuilderInterface.GetBlueprint(), instant);
        else base.UpdateResources(instant);
    }

    protected override void OpenSource() => SmallItemPopup.ShowPopup("icon-blueprint", Localization.Get("BlueprintsUse"), null);
}
