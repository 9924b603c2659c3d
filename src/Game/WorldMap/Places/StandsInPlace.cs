namespace Mirelglow;

/// <summary>
/// Sorts the renderers of its object and below among the trees and houses of the place, by where the object stands, and so
/// lays them under the place's dusk and mist. Among themselves they keep their orders, 0 to 15.
/// </summary>
public sealed class StandsInPlace : Component
{
    readonly List<Renderer> renderers = [];
    PlaceView? place;

    protected override void OnLateFrame()
    {
        place ??= PlaceView.InScene;
        if (place == null) return;
        int order = place.OrderAt(Owner.Position.Y);
        Owner.AllInChildren(renderers);
        foreach (var renderer in renderers)
        {
            renderer.SortingLayer = place.SortingLayer;
            renderer.SortingOrder = order + (renderer.SortingOrder & PlaceView.OrdersOfAThing - 1);
        }
    }
}
