/*
 * Links each collectible to the kind and colour of piece that yields it. The constructor of
 * CollectibleSetup fills the table through Add, and the base class answers lookups by collectible.
 */
namespace Mirelglow;

/// <summary>A table of collectible things.</summary>
public abstract class CollectibleSetupAbstract
{
    readonly OrderedDictionary<CollectibleKind, CollectibleSetting> collectibleSettings = [];

    /// <summary>
    /// A second setting for the same kind replaces the first.
    /// </summary>
    public void SetCollectibleSetting(CollectibleKind kind, CollectibleSetting setting) => collectibleSettings[kind] = setting;
    public CollectibleSetting? GetCollectibleSetting(CollectibleKind kind) => collectibleSettings.GetValueOrDefault(kind);
    /// <summary>
    /// 0 for a kind without a setting; those made by Add keep the default of 1.
    /// </summary>
    public int GetResourcePerCandy(CollectibleKind kind) => GetCollectibleSetting(kind)?.resourcePerCandy ?? 0;
    public bool HasCollectibles() => collectibleSettings.Count > 0;
    public IReadOnlyDictionary<CollectibleKind, CollectibleSetting> GetAllCollectibles() => collectibleSettings;
}

/// <summary>The collectible things of this game: raw materials, books from harvested and cake pieces, and beasts from moving jelly.</summary>
public sealed class CollectibleSetup : CollectibleSetupAbstract
{
    public CollectibleSetup()
    {
        // Both kind and colour must match: a destroyed Normal piece of ResourceIron fits
        // FireElement, while a Normal piece of Green0 fits nothing here, because Green0 is listed
        // only with Harvest.
        Add(CollectibleKind.FireElement, ItemKind.Normal, ColorKind.ResourceIron);
        Add(CollectibleKind.AirElement, ItemKind.Normal, ColorKind.ResourceWood);
        Add(CollectibleKind.WaterElement, ItemKind.Normal, ColorKind.ResourceCoal);
        Add(CollectibleKind.StoneElement, ItemKind.Normal, ColorKind.ResourceStone);
        Add(CollectibleKind.KeyGreen, ItemKind.Harvest, ColorKind.Green0);
        Add(CollectibleKind.KeyRed, ItemKind.Harvest, ColorKind.Red1);
        Add(CollectibleKind.KeyYellow, ItemKind.Harvest, ColorKind.Yellow2);
        Add(CollectibleKind.KeyViolet, ItemKind.Harvest, ColorKind.Violet3);
        Add(CollectibleKind.KeyOrange, ItemKind.Harvest, ColorKind.Orange4);
        Add(CollectibleKind.KeyBlue, ItemKind.Harvest, ColorKind.Blue5);
        // CollectibleSetting.Fits skips the colour check for ColorKind.None, so moving jelly of
        // any colour counts.
        Add(CollectibleKind.MagicBeast, ItemKind.MovingJelly, ColorKind.None);
        Add(CollectibleKind.MagicBook, ItemKind.Cake, ColorKind.None);
    }

    void Add(CollectibleKind result, ItemKind itemKind, ColorKind colorKind) =>
        SetCollectibleSetting(result, new CollectibleSetting(result, itemKind, colorKind));
}
