namespace Mirelglow;

/// <summary>One thing in the bag, as the player sees it.</summary>
/// <param name="Key">Of its name; with "Descr", of what Rodivav says about it.</param>
/// <param name="Count">None for what is not counted.</param>
/// <param name="Source">Where there is more of it.</param>
public sealed record Belonging([TextKey] string Key, string Sprite, int? Count, string Source = "")
{
    /// <summary>These keep their places while the player has none.</summary>
    static readonly CollectibleKind[] staples =
    [
        CollectibleKind.AirElement, CollectibleKind.FireElement, CollectibleKind.WaterElement, CollectibleKind.StoneElement,
        CollectibleKind.KeyGreen, CollectibleKind.KeyRed, CollectibleKind.KeyBlue, CollectibleKind.MagicBeast,
        CollectibleKind.MagicBook, CollectibleKind.MagicRealmToken,
    ];

    public string Name => Localization.Get(Key);
    public string Quote => Localization.Get(Key + "Descr");

    public static IEnumerable<Belonging> All =>
        [.. staples.Select(Of), new("BagBlueprint", "Blueprint", CitybuilderInterface.GetBlueprint()), .. Finds, .. Potions, .. Artifacts];

    static IEnumerable<Belonging> Finds =>
        Enum.GetValues<CollectibleKind>().Except(staples).Where(kind => Localization.Has(EnumText.Name(kind) + "Descr"))
            .Select(Of).Where(thing => thing.Count > 0);

    /// <summary>A bottle of each potion that was brewed.</summary>
    public static IEnumerable<Belonging> Potions =>
        from step in StoryOrder.Recipes
        let id = step.Recipe.GetId()
        where The.questManager.IsFinishedQuest(step.Quest) && Recipe.IsPotion(id)
        select new Belonging(id, id, null);

    static IEnumerable<Belonging> Artifacts =>
        from kind in Enum.GetValues<ArtifactKind>()
        let count = The.inventoryManager.GetItemCount(kind)
        where kind != ArtifactKind.None && (count > 0 || ProgressLogic.HasArtifact(kind))
        select new Belonging(EnumText.Name(kind), EnumText.Name(kind), count > 1 ? count : null);

    static Belonging Of(CollectibleKind kind) =>
        new(EnumText.Name(kind), EnumText.Name(kind), CitybuilderInterface.GetCollectibleCount(kind),
            CollectibleSource.ComesFromLevels(kind) ? CollectibleSource.Describe(kind) : "");
}
