/*
 * Writes a named layer and an order to the object's renderer or to its particle effects. The
 * renderer script does so on creation and at scene start, the particle scripts at scene start and
 * on enabling. Names go through RenderSorter.Named, so an unknown one means the default layer.
 */
namespace Mirelglow;

/// <summary>Gives the object's renderer a layer and an order.</summary>
public sealed class RendererSortLayerScript : Component
{
    public string sortingLayerName = "";
    public int sortingOrder;

    protected override void OnCreated() => SetSorting();
    protected override void OnSceneStart() => SetSorting();

    public void SetSorting(string sortingLayerName1, int sortingOrder1)
    {
        // Stored as well as applied, so that the call at scene start does not bring back older
        // values.
        sortingLayerName = sortingLayerName1;
        sortingOrder = sortingOrder1;
        SetSorting();
    }

    public void SetSorting()
    {
        if (Get<Renderer>() is { } renderer)
            (renderer.SortingLayer, renderer.SortingOrder) = (RenderSorter.Named(sortingLayerName), sortingOrder);
        else Log.Warning("No renderer for " + Name, this);
    }
}

/// <summary>Gives the object's particles a layer and an order.</summary>
public class ParticleSystemSortLayerScript : Component
{
    public string sortingLayerName = "Default";
    public int sortingOrder;

    protected virtual void Prepare() { }

    protected override void OnSceneStart() => Sync();
    protected override void OnEnabled() => Sync();

    public void Sync()
    {
        // Must precede the loop, because an override may replace the name that the loop reads.
        Prepare();
        foreach (var particles in Owner.GetAll<ParticleEffect>())
        {
            particles.SortingLayer = RenderSorter.Named(sortingLayerName);
            particles.SortingOrder = sortingOrder;
        }
    }
}

/// <summary>Particles that always belong to the effects.</summary>
public sealed class ParticleSortLayerScript : ParticleSystemSortLayerScript
{
    protected override void Prepare() => sortingLayerName = "Effects";
}

/// <summary>
/// Unlike ParticleSortLayerScript, it keeps the layer name that was set.
/// </summary>
public sealed class ParticleRendererSortLayerScript : ParticleSystemSortLayerScript;
