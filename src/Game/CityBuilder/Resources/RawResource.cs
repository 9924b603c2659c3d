namespace Mirelglow;

/// <summary>
/// One of the four elements, which candies yield and buildings produce. Tags, colours and buildings still go by wood, iron, coal and stone.
/// </summary>
public sealed record RawResource(CollectibleKind Kind, string Tag, string IconName, ColorKind Color, BuildingKind Producer)
{
    public static readonly IReadOnlyList<RawResource> All =
    [
        new(CollectibleKind.AirElement, "[wood]", "NormalResourceWood", ColorKind.ResourceWood, BuildingKind.Sawmill),
        new(CollectibleKind.FireElement, "[iron]", "NormalResourceIron", ColorKind.ResourceIron, BuildingKind.IronMine),
        new(CollectibleKind.WaterElement, "[coal]", "NormalResourceCoal", ColorKind.ResourceCoal, BuildingKind.CoalMine),
        new(CollectibleKind.StoneElement, "[stone]", "NormalResourceStone", ColorKind.ResourceStone, BuildingKind.StoneQuarry),
    ];

    /// <summary>"50 [iron] fire elements", like a line of a level's goal.</summary>
    public string InWords(int count) => LanguageUtils.WithPicture(count, Tag, LanguageUtils.GetUnits(count, "ItemKind" + IconName, null));

    /// <summary>None for every other collectible.</summary>
    public static RawResource? Of(CollectibleKind kind) => All.FirstOrDefault(raw => raw.Kind == kind);
}
