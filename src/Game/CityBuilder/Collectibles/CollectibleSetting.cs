namespace Mirelglow;

/// <summary>Which destroyed pieces give a collectible, and how many.</summary>
/// <param name="itemKind">None: pieces of every kind.</param>
/// <param name="colorKind">None: pieces of every colour.</param>
public sealed class CollectibleSetting(CollectibleKind result, ItemKind itemKind, ColorKind colorKind, int resourcePerCandy = 1)
{
    public readonly ColorKind colorKind = colorKind;
    public readonly ItemKind itemKind = itemKind;
    public readonly CollectibleKind result = result;
    public readonly int resourcePerCandy = resourcePerCandy;

    public CollectibleSetting() : this(CollectibleKind.None, ItemKind.None, ColorKind.None) { }

    public bool Fits(GameEventCandyDestroyed destroyed) =>
        (colorKind == ColorKind.None || colorKind == destroyed.color) && (itemKind == ItemKind.None || itemKind == destroyed.type);
}
