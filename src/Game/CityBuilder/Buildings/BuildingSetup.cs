/*
 * Fills the tables of the base class with the village's own content. The constructor registers the
 * recipes and buildings, sets the storage capacities and subscribes InitCollectibles, which ties
 * each collectible to the piece that yields it. Rows of the building table go through Plain,
 * Serving or Producer, which differ in the processor that answers a tap and in how production
 * runs. Producers name their recipes by id, so those ids must exist in the recipe table.
 */
namespace Mirelglow;

using static BuildingKind;

/// <summary>The buildings and recipes of the village, and what levels yield for them.</summary>
public sealed partial class BuildingSetup : BuildingSetupCitybuilder
{
    /// <summary>
    /// A number names a place, not a kind of building. BuildingProgress writes its slotId as JSON,
    /// so a changed number would part records already written from their place. The numbers have
    /// gaps, for example at 14 and 16.
    /// </summary>
    public const int SlotIdQuarry = 1, SlotIdSawmill = 2, SlotIdFallenTree = 3, SlotIdShed = 4, SlotIdIronMine = 5, SlotIdWarehouse = 6,
        SlotIdCoalMine = 7, SlotIdRailBridge = 8, SlotIdHarbor = 9, SlotIdStoneBridge = 10, SlotIdDestroyableShed = 11, SlotIdCentral = 12,
        SlotIdWorkshop = 13, SlotIdSchool = 15, SlotIdSaloon = 17, SlotIdCasino = 18, SlotIdBank = 19, SlotIdShed20 = 20, SlotIdPlane = 21,
        SlotIdWoodenSign = 22, SlotIdCampaign = 23, SlotIdShop = 30;
    /// <summary>
    /// Both the recipe and the saloon's production list use this constant, which keeps the two in
    /// step.
    /// </summary>
    public const string AdRewardAmountKey = "adRewardAmount";

    /// <summary>
    /// Callers get the table from the current host's state instead of creating their own.
    /// </summary>
    public static BuildingSetupAbstract GetInstance() => Host.Current.State<BuildingSetup>();

    public BuildingSetup()
    {
        // This only subscribes: the yields are set when the levels are initialised, not while the
        // table is being built.
        AllLevels.OnInitLevels += InitCollectibles;
        InitRecipes(AllRecipes());
        InitBuildings(AllBuildings());
        // Both capacities get the same number. The Mirelglow flag is asked first, so with both
        // flags set the result is 50,000; CityBuilder alone gives 1000, and neither gives 0.
        resourceCapacityInitial = resourceCapacityPerWarehouse =
            The.config.HasFlag(Flag.Mirelglow) ? 50_000 : The.config.HasFlag(Flag.CityBuilder) ? 1000 : 0;
    }

    /// <summary>
    /// Kind and level make no difference here: each building has the same base price of 100.
    /// </summary>
    public override int GetRubiesForInstantConstruction(BuildingKind kind, int level) => 100;

    /// <summary>
    /// A tap on such a building is answered by BuildingProcessorInfo; apart from that it is the
    /// same as Serving.
    /// </summary>
    static BuildingConfig Plain(BuildingKind kind, int seconds, params Resource[] price) =>
        Serving(kind, new BuildingProcessorInfo(), seconds, price);

    /// <summary>
    /// Makes a building with a single level, where seconds is the construction time and price what
    /// the construction costs. The school, for instance, takes 30 * 60 = 1800 seconds and three
    /// blueprints.
    /// </summary>
    static BuildingConfig Serving(BuildingKind kind, BuildingProcessor tap, int seconds, params Resource[] price) =>
        new(kind, new BuildingLevelConfig(seconds, price)) { buildingProcessor = tap };

    /// <summary>What it makes waits for a tap.</summary>
    static BuildingConfig Producer(BuildingKind kind, params BuildingLevelConfig[] levels) => new(kind, levels)
    {
        automaticProduction = false,
        upgradesByItself = levels.Length > 1,
        buildingProcessor = kind == Saloon ? new BuildingProcessorShop() : new BuildingProcessorProduction(),
    };

    /// <summary>
    /// The workshop offers these in this order, and only the variants paid with elements, not those
    /// for rubies. An id without a recipe gets no button, only a logged error.
    /// </summary>
    static readonly string[] workshopRecipes =
        ["boosterJokerResources", "boosterShuffleResources", "boosterMegaResources", "boosterKillerResources", "boosterAddMovesResources"];

    /// <summary>
    /// IronMine is the row with two levels, so Producer sets upgradesByItself for it. Its first
    /// level takes 3 * 3600 = 10,800 seconds and the full price but makes nothing; the second takes
    /// no time, costs nothing and brings "iron1".
    /// </summary>
    static BuildingConfig[] AllBuildings() =>
    [
        Plain(Warehouse, Hour),
        Serving(BuildingKind.Campaign, new BuildingProcessor(), 0),
        Plain(TrainStation, Hour),
        Plain(Casino, Hour),
        Plain(Pier, Hour),
        Plain(SteamBoat, Hour),
        Serving(Workshop, new BuildingProcessorShop(workshopRecipes), 4 * Hour, Earth(125), Air(175), Fire(75), Blueprints(25)),
        Serving(School, new BuildingProcessorSchool(), 30 * Minute, Blueprints(3)),
        Serving(BuildingKind.Shop, new BuildingProcessorShop(), 0),
        Plain(OldHouse, Hour),
        Plain(NewHouse, Hour),
        Plain(DestroyableShed, 20 * Minute, Blueprints(5), Earth(40)),
        Plain(RunDownShed, 0),
        Plain(Central, 0),
        Producer(Saloon, new BuildingLevelConfig(30 * Minute, [Earth(40), Air(10), Blueprints(5)], [AdRewardAmountKey])),
        Plain(BarberShop, Hour),
        Plain(Stables, Hour),
        Serving(Bank, new BuildingProcessorBank(), 0, Blueprints(1)),
        Plain(StoneBridge, 30 * Minute, Earth(75), Blueprints(10)),
        new(FallenTree, new BuildingLevelConfig(5 * Minute, [Air(10), Earth(15)]))
        {
            // The Remove scenario sets the tree apart from the other rows: the player pays 10 air
            // and 15 earth and waits 300 seconds to be rid of it.
            scenario = BuildingScenarioKind.Remove, buildingProcessor = new(),
        },
        Plain(RailBridge, 20 * Minute, Goods(GoodsKind.Supports, 6), Earth(250), Goods(GoodsKind.Planks, 6), Goods(GoodsKind.Metal, 6)),
        Plain(Harbor, Hour),
        Plain(BuildingKind.Plane, 6 * Hour),
        Plain(Sheriff, 6 * Hour),
        Plain(Storage, 6 * Hour),
        Producer(Sawmill, new BuildingLevelConfig(3 * Hour, [Earth(150), Air(150), Blueprints(10)], ["wood1"])),
        Producer(StoneQuarry, new BuildingLevelConfig(3 * Hour, [Earth(100), Blueprints(10)], ["stone1"])),
        Producer(IronMine, new(3 * Hour, [Fire(50), Air(200), Earth(200), Blueprints(10)]), new(0, [], ["iron1"])),
        Producer(CoalMine, new BuildingLevelConfig(3 * Hour, [Fire(250), Air(200), Earth(200), Water(100), Blueprints(20)], ["coal1"])),
        Serving(WoodenSign, new BuildingProcessorWoodenSign(), 10 * Minute, Blueprints(1)),
    ];

    /// <summary>Elements come from their candies, roots from the harvest, wanderers from moving jelly and crumbs from cakes.</summary>
    public static void InitCollectibles()
    {
        // The element names and the candy colours don't match by word: fire comes from iron, air
        // from wood and water from coal.
        Yield(CollectibleKind.FireElement, ItemKind.Normal, ColorKind.ResourceIron);
        Yield(CollectibleKind.AirElement, ItemKind.Normal, ColorKind.ResourceWood);
        Yield(CollectibleKind.WaterElement, ItemKind.Normal, ColorKind.ResourceCoal);
        Yield(CollectibleKind.StoneElement, ItemKind.Normal, ColorKind.ResourceStone);
        Yield(CollectibleKind.KeyGreen, ItemKind.Harvest, ColorKind.Green0);
        Yield(CollectibleKind.KeyRed, ItemKind.Harvest, ColorKind.Red1);
        Yield(CollectibleKind.KeyYellow, ItemKind.Harvest, ColorKind.Yellow2);
        Yield(CollectibleKind.KeyViolet, ItemKind.Harvest, ColorKind.Violet3);
        Yield(CollectibleKind.KeyOrange, ItemKind.Harvest, ColorKind.Orange4);
        Yield(CollectibleKind.KeyBlue, ItemKind.Harvest, ColorKind.Blue5);
        // These two go by the piece alone, so they name no colour.
        Yield(CollectibleKind.MagicBeast, ItemKind.MovingJelly, ColorKind.None);
        Yield(CollectibleKind.MagicBook, ItemKind.Cake, ColorKind.None);

        // The kind is passed twice, as the key and inside the setting, and going through one
        // helper keeps the two equal.
        static void Yield(CollectibleKind result, ItemKind piece, ColorKind color) =>
            The.collectibleSetup.SetCollectibleSetting(result, new CollectibleSetting(result, piece, color));
    }
}
