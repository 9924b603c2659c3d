/*
 * Holds a layer's place and an order as floats, which OnFrame rounds and writes to the object's
 * RenderSorter. Scene start and enabling first read both from the sorter through CopyValues.
 */
namespace Mirelglow;

/// <summary>Lets an animation change the order of drawing.</summary>
public sealed class RenderSorterAnimator : Component
{
    /// <summary>The layer's place among all layers, 0 to 7.</summary>
    public float LayerId;
    public float OrderInLayer;
    public new bool Enabled;
    public bool ExecuteInEditMode;

    RenderSorter? _Sorter;

    public RenderSorter? Sorter => _Sorter ??= Get<RenderSorter>();
    public bool HaveSorter => Sorter != null;

    protected override void OnSceneStart() => CopyValues();
    protected override void OnEnabled() => CopyValues();

    /// <summary>Begins from where the object is.</summary>
    public void CopyValues()
    {
        if (Sorter is not { } sorter) return;
        // The sorter's LayerId is the enum's number, while this one is an index; UniqueIds turns
        // it back.
        LayerId = SortingLayers.Index((SortingLayer)sorter.LayerId);
        OrderInLayer = sorter.OrderInLayer;
    }

    protected override void OnFrame()
    {
        if (!ExecuteInEditMode || !Enabled || Sorter is not { } sorter) return;
        int place = (int)MathF.Round(LayerId);
        // A place outside the list leaves the layer alone, but the order is still written.
        if (place >= 0 && place < SortingLayerExposer.UniqueIds.Count) sorter.LayerId = SortingLayerExposer.UniqueIds[place];
        sorter.OrderInLayer = (int)MathF.Round(OrderInLayer);
    }
}
