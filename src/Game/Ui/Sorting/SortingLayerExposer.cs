namespace Mirelglow;

/// <summary>The sorting layers in their order, for animations that name them by a number.</summary>
public static class SortingLayerExposer
{
    public static readonly IReadOnlyList<int> UniqueIds = [.. SortingLayers.All.Select(layer => (int)layer)];
}
