namespace Glow;

/// <summary>The layers of a camera's picture. The number is the identifier, not the place in the order.</summary>
public enum SortingLayer { Default = 0, Far = 1, Back = 2, Ground = 3, Objects = 5, Effects = 6, Front = 7, Top = 8 }

/// <summary>The order of the layers, back to front.</summary>
public static class SortingLayers
{
    public static readonly IReadOnlyList<SortingLayer> All =
    [
        SortingLayer.Far, SortingLayer.Back, SortingLayer.Ground, SortingLayer.Default,
        SortingLayer.Objects, SortingLayer.Effects, SortingLayer.Front, SortingLayer.Top,
    ];

    // By identifier; 4 is no layer.
    static readonly int[] places = [3, 0, 1, 2, 3, 4, 5, 6, 7];

    /// <summary>The place in the order, 0 to 7; an unknown layer counts as the default one.</summary>
    public static int Index(SortingLayer layer) => (uint)layer < places.Length ? places[(int)layer] : 3;
}
