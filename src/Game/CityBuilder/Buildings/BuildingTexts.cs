/*
 * Builds the text keys for buildings and slots, and fills a building's description with what it
 * makes. Hints go by the kind of building, refusals by the slot number. Since these keys are
 * looked up in tables or put together at run time, Keys lists the hints and refusals for whoever
 * needs to know them beforehand.
 */
namespace Mirelglow;

using static BuildingSetup;

/// <summary>Which text speaks of which building.</summary>
sealed class BuildingTexts : IComposedTextKeys
{
    /// <summary>
    /// Stands in a description where the list of products belongs.
    /// </summary>
    const string Product = "%PRODUCT%";

    /// <summary>
    /// The values are only endings: Central leads to "PopupBuildingHint_CityHall". A kind that is
    /// missing here has no hint, and HintKey returns null for it.
    /// </summary>
    static readonly IReadOnlyDictionary<BuildingKind, string> hints = new Dictionary<BuildingKind, string>
    {
        [BuildingKind.Central] = "CityHall", [BuildingKind.DestroyableShed] = "Shed",
        [BuildingKind.Saloon] = "Saloon", [BuildingKind.Bank] = "Bank",
        [BuildingKind.Sawmill] = "Sawmill", [BuildingKind.StoneQuarry] = "Quarry", [BuildingKind.IronMine] = "IronMine",
        [BuildingKind.CoalMine] = "CoalMine",
        [BuildingKind.Casino] = "Casino", [BuildingKind.Workshop] = "Workshop",
        [BuildingKind.School] = "School", [BuildingKind.Shop] = "Shop",
        [BuildingKind.StoneBridge] = "BrokenBridge", [BuildingKind.FallenTree] = "FallenTree", [BuildingKind.WoodenSign] = "WoodenSign",
    };

    /// <summary>
    /// These are whole keys, used as they stand, so their uneven spelling has to match the texts.
    /// </summary>
    static readonly IReadOnlyDictionary<int, string> refusals = new Dictionary<int, string>
    {
        [SlotIdQuarry] = "quarry_notready", [SlotIdSawmill] = "sawmill_notready", [SlotIdFallenTree] = "fallentree_notready",
        [SlotIdIronMine] = "ironmine_notready", [SlotIdWarehouse] = "warehouse_notready", [SlotIdCoalMine] = "coalmine_notready",
        [SlotIdStoneBridge] = "stonebridge_notready", [SlotIdDestroyableShed] = "destroyableshed_notready",
        [SlotIdWorkshop] = "workshop_notready",
        [SlotIdSchool] = "Quest_School_NotReady", [SlotIdShed20] = "shed2_notready",
    };

    /// <summary>
    /// Slot 0 is not among the refusals, so NotReadyKey(0) adds the fallback "SlotNotReached" to
    /// the list. HintKey can't return null here because the kinds come from its own table.
    /// </summary>
    public IEnumerable<string> Keys => [.. hints.Keys.Select(kind => HintKey(kind)!), .. refusals.Values, NotReadyKey(0)];

    /// <summary>What the player gains by building it; none for those that are only nice to look at.</summary>
    public static string? HintKey(BuildingKind kind) => hints.TryGetValue(kind, out string? name) ? "PopupBuildingHint_" + name : null;

    /// <summary>Why the slot must wait, with its level as {0}.</summary>
    public static string NotReadyKey(int slotId) => refusals.GetValueOrDefault(slotId, "SlotNotReached");

    /// <summary>
    /// The key is the kind's name between "Building" and "_descr"; a product placeholder stays in
    /// the text.
    /// </summary>
    public static string Description(BuildingKind kind) => CitybuilderInterface.GetText($"Building{EnumText.Name(kind)}_descr");

    /// <summary>With what it makes at that level. Empty where the text would promise a product and there is none.</summary>
    public static string Description(BuildingKind kind, int level)
    {
        string text = Description(kind);
        // An unknown building or recipe adds nothing, and products without a description are left
        // out, so the list may be empty.
        string[] products =
        [
            .. from id in The.buildingSetup.GetBuildingConfig(kind)?.GetProductions(level) ?? []
            from product in The.buildingSetup.GetRecipe(id)?.GetProductions() ?? []
            where product.GetDescription() != null
            select CitybuilderInterface.PreprocessText(product.GetDescription())!,
        ];
        // Two products A and B put "A, B" in place of the placeholder. With no products, a text
        // that has the placeholder becomes empty, while one without it is returned unchanged.
        return products is [] && text.Contains(Product) ? "" : text.Replace(Product, string.Join(", ", products));
    }
}
