namespace Mirelglow.Tests;

using static CitybuilderInterface;
using static CollectibleKind;

/// <summary>What the player holds, and the recipes that take from it.</summary>
public class StockTests
{
    Player player;

    [SetUp] public void Begin() => player = new Player(isRealGame: true);
    [TearDown] public void End() => player.Dispose();

    static Recipe Recipe(string id) => The.buildingSetup.GetRecipe(id)!;
    int SavedCount(CollectibleKind kind) => player.Stored("Save_Data").GetObject("collectibles")?[$"{kind}"]?.AsInt ?? 0;

    [Test]
    public void A_part_of_a_piece_is_taken_whole_and_never_given()
    {
        var roots = new ResourceCollectable(KeyRed, 5);
        roots.Produce(2.1f);
        Assert.That((GetCollectibleCount(KeyRed), roots.Fits(2), roots.Fits(2.1f), roots.Fits(0.1f)), Is.EqualTo((10, true, false, false)));
        roots.Consume(0.5f);
        Assert.That(GetCollectibleCount(KeyRed), Is.EqualTo(7));

        var blueprints = new ResourceBlueprint(5);
        var heard = new List<int>();
        OnChangeBlueprintCount += heard.Add;
        blueprints.Produce(1);
        blueprints.Consume(0.5f);
        Assert.That(heard, Is.EqualTo(new[] { 5, 3 }));
    }

    [Test]
    public void A_potion_takes_exactly_its_ingredients_and_stars()
    {
        MadeUpProgress.TryReach(6);
        var supper = Recipe("dinnerPotion");
        AddCollectible(AirElement, 62);
        Assert.That(supper.GetRequirements()!.Select(supper.FitsRequirement), Is.EqualTo(new[] { false, true, true }));
        AddCollectible(OrangeJuice, 1);
        Assert.That(supper.FitsRequirements(1));
        supper.Consume(1);
        player.Restart();
        Assert.That((GetCollectibleCount(AirElement), GetCollectibleCount(OrangeJuice), ProgressLogic.GetSpendableStars()),
            Is.EqualTo((2, 0, 3)));
    }

    [Test]
    public void Rubies_buy_a_booster()
    {
        var joker = Recipe("boosterJoker");
        Wealth.Set(WealthType.RUBIES, 20);
        int before = GetBoosterCount(SpellKind.Joker);
        joker.Consume(1);
        joker.Produce(1);
        Assert.That((GetRubyCount(), GetBoosterCount(SpellKind.Joker) - before, joker.FitsRequirements(1), joker.IsRubyRecipe()),
            Is.EqualTo((5, 1, false, true)));
    }

    [Test]
    public void What_a_frame_changes_is_saved_together_at_its_end()
    {
        AddCollectible(AirElement, 30);
        player.Host.Run();
        Recipe("planks").Consume(1);
        Assert.That(player.StoredIfKilledNow("Save_Data").GetObject("collectibles")!.GetInt("AirElement"), Is.EqualTo(30));
        Assert.That(SavedCount(AirElement), Is.EqualTo(20));
    }

    [TestCase(49_990, null, 50_000)]
    [TestCase(50_120, null, 50_120)]
    [TestCase(49_990, BuildingStateKind.Construction, 50_000)]
    [TestCase(49_990, BuildingStateKind.ConstructionDone, 50_010)]
    public void A_gift_fills_the_store_and_never_takes_from_it(int held, BuildingStateKind? warehouse, int expected)
    {
        The.progress!.AddCollectible(StoneElement, held);
        if (warehouse is { } state) The.progress.citybuilderProgress.buildings[6] = new(6, BuildingKind.Warehouse, 1) { state = state };
        AddCollectible(StoneElement, 20);
        Assert.That(SavedCount(StoneElement), Is.EqualTo(expected));
    }

    [Test]
    public void Every_building_has_known_recipes_and_a_price_in_the_players_words()
    {
        foreach (var kind in Enum.GetValues<BuildingKind>().Where(kind => kind > BuildingKind.None))
            The.buildingSetup.ValidateBuilding(The.buildingSetup.GetBuildingConfig(kind)!);
        Assert.That(Recipe("boosterShuffleResources").GetRequirementDescription(", "),
            Is.EqualTo("25 [stone]\u00A0earth elements, 25 [wood]\u00A0air elements"));
    }

    [TestCase("[airelement] AirElement", "[AirElement] Air Element")]
    [TestCase("[wood][violetkey][magicbeast]", "[NormalResourceWood][Harvest3Violet][MovingJelly]")]
    [TestCase("MagicBeast", "Paper Crane")]
    public void Texts_get_their_picture_codes(string written, string shown) => Assert.That(PreprocessText(written), Is.EqualTo(shown));

    [Test]
    public void The_inventory_announces_changes_and_keeps_them_over_a_quit()
    {
        var heard = new List<(int, int)>();
        InventoryManager.OnAddItem += (_, change, count) => heard.Add((change, count));
        InventoryManager.OnRemoveItem += (_, change, count) => heard.Add((change, count));
        foreach (int change in (int[])[3, -2, -5, -1]) The.inventoryManager.AddItem(ArtifactKind.Crown, change);
        The.inventoryManager.RemoveItem(ArtifactKind.Ring, 4);
        Assert.That(heard, Is.EqualTo(new[] { (3, 3), (-2, 1), (-5, 0), (4, 4) }));
        player.Restart();
        Assert.That((The.inventoryManager.HasItem(ArtifactKind.Crown), The.inventoryManager.GetItemCount(ArtifactKind.Ring)),
            Is.EqualTo((false, 4)));
    }

    [Test]
    public void A_village_with_old_and_unknown_names_loads_with_all_the_rest()
    {
        player.Host.Log.AllowError("Enum parse error");
        var village = CitybuilderProgress.Deserialize("""
            {"buildings":{"+7":{"buildingKind":"Lighthouse","level":1},"8":5},"doneQuests":{"wooden_sign":{},"Tomorrow":{}},
             "inventory":{"Crown":0,"Sceptre":2},"characters":[],"blueprintCount":4}
            """)!;
        Assert.That(village.buildings.Keys, Is.EqualTo(new[] { 7 }));
        Assert.That(village.doneQuests.Keys, Is.EqualTo(new[] { EQuestType.WoodenSign }));
        Assert.That(
            (village.inventory[ArtifactKind.Crown], village.inventory[ArtifactKind.None], village.characters.Count, village.blueprintCount),
            Is.EqualTo((0, 2, 0, 4)));
    }
}
