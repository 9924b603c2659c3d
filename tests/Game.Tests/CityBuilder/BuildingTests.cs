namespace Mirelglow.Tests;

using static CitybuilderInterface;
using static CollectibleKind;

public class BuildingTests
{
    const int Slot = 2;
    Player player;

    static BuildingManager Manager => The.buildingManager;
    static BuildingProgress Building => Manager.GetBuildingProgress(Slot)!;

    [SetUp]
    public void Begin()
    {
        player = new Player(isRealGame: true);
        AddCollectible(AirElement, 150);
        AddCollectible(StoneElement, 150);
        AddBlueprint(10);
    }

    [TearDown] public void End() => player.Dispose();

    void ComeBackAfter(int minutes)
    {
        player.Restart(TimeSpan.FromMinutes(minutes));
        Manager.UpdateBuildings();
    }

    [Test]
    public void A_windmill_is_paid_built_and_harvested_while_the_game_is_closed()
    {
        Assert.That(
            (Manager.FitsConstructionRequirements(BuildingKind.Sawmill, 1), Manager.FitsConstructionRequirements(BuildingKind.IronMine, 1)),
            Is.EqualTo((true, false)));
        Manager.InitBuildingProgress(Slot, BuildingKind.Sawmill);
        ComeBackAfter(179);
        Assert.That((Building.state, GetCollectibleCount(AirElement), GetBlueprint(), Building.GetRubiesForInstantConstruction()),
            Is.EqualTo((BuildingStateKind.Construction, 0, 0, 2)));
        ComeBackAfter(2);
        ComeBackAfter(200);
        Assert.That((Building.state, Building.constructionTask), Is.EqualTo((BuildingStateKind.RegularProductionDone, (Task?)null)));
        Assert.That((Building.OnStateRegularProductionDone(), Building.OnStateRegularProductionDone()), Is.EqualTo((true, false)));
        ComeBackAfter(-120);
        Assert.That((Building.OnStateRegularProductionDone(), GetCollectibleCount(AirElement)),
            Is.EqualTo((false, 50)), "a clock set back pays nothing");
        ComeBackAfter(30);
        Assert.That((Building.OnStateRegularProductionDone(), GetCollectibleCount(AirElement)), Is.EqualTo((true, 75)), "half a cycle");
    }

    [Test]
    public void After_a_clock_was_set_back_work_takes_as_long_as_it_should_and_what_was_ready_stays()
    {
        Manager.InitBuildingProgress(Slot, BuildingKind.Sawmill);
        ComeBackAfter(-100_000);
        Assert.That(Building.GetRubiesForInstantConstruction(), Is.EqualTo(360));
        ComeBackAfter(181);
        ComeBackAfter(61);
        ComeBackAfter(-90);
        Assert.That((Building.OnStateRegularProductionDone(), GetCollectibleCount(AirElement)),
            Is.EqualTo((true, 50)), "what was ready stays");
        ComeBackAfter(59);
        Assert.That(Building.state, Is.EqualTo(BuildingStateKind.RegularProduction));
        ComeBackAfter(2);
        Assert.That(Building.state, Is.EqualTo(BuildingStateKind.RegularProductionDone));
    }

    [TestCase("""{"buildingKind":"Sawmill","level":1,"slotId":2,"state":"Painting"}""")]
    [TestCase("""{"buildingKind":"Sawmill","level":1,"slotId":2,"state":"Construction","constructionTask":{"_t":"TaskCrane"}}""")]
    [TestCase("""{"buildingKind":"Sawmill","level":1,"slotId":2,"state":"RegularProduction","productions":[{"_t":"RecipeProgressTidal"},7]}""")]
    [TestCase("""{"buildingKind":"Sawmill","level":1,"slotId":2,"state":"RegularProductionDone","productions":[{"_t":"RecipeProgressRegular","id":"wood9","state":"ProductionDone"}]}""")]
    public void A_windmill_saved_with_something_unknown_goes_back_to_work(string record)
    {
        player.Host.FailsOnErrors = false;
        Manager.RegisterBuildingProgress(BuildingProgress.Deserialize(record)!);
        Manager.UpdateBuildings();
        ComeBackAfter(61);
        Assert.That((Building.OnStateRegularProductionDone(), GetCollectibleCount(AirElement)), Is.EqualTo((true, 200)));
    }

    [TestCase(BuildingKind.FallenTree, BuildingStateKind.Removed)]
    [TestCase(BuildingKind.Bank, BuildingStateKind.Ready)]
    [TestCase(BuildingKind.Saloon, BuildingStateKind.RegularProduction)]
    public void A_building_that_is_finished_at_once_comes_to_its_state(BuildingKind kind, BuildingStateKind expected)
    {
        Manager.InitBuildingProgress(Slot, kind);
        Manager.ForceInstantConstruction(Slot);
        player.Restart();
        Assert.That(Building.state, Is.EqualTo(expected));
    }

    [Test]
    public void The_story_may_build_and_upgrade_in_answer_to_a_finished_building()
    {
        Manager.InitBuildingProgress(Slot, BuildingKind.IronMine);
        player.Restart(TimeSpan.FromHours(4));
        BuildingProgress.OnBuildingStateChange += (slot, _, state, _) =>
        {
            if (slot != Slot || state != BuildingStateKind.Ready) return;
            Manager.UpgradeBuilding(Slot);
            Manager.InitBuildingProgress(Slot + 1, BuildingKind.OldHouse);
        };
        Manager.UpdateBuildings();
        Assert.That((Building.productions!.Single().id, Manager.GetCountOfConstructedBuildings()), Is.EqualTo(("iron1", 1)));
    }

    [Test]
    public void A_run_whose_quest_is_gone_still_gives_its_products_once()
    {
        Manager.InitBuildingProgress(Slot, BuildingKind.Central);
        Building.AddQuestProductionProgress(The.buildingSetup.GetRecipe("coal1"), EQuestType.Tools, 0);
        Saves.SaveProgress();
        ComeBackAfter(500);
        ComeBackAfter(500);
        Assert.That((GetCollectibleCount(WaterElement), Building.productions!.Count, Building.state),
            Is.EqualTo((50, 0, BuildingStateKind.Ready)));
    }

    [Test]
    public void A_character_gets_its_record_from_its_slot()
    {
        Assert.That(The.characterManager.GetOrCreateCharacterProgress(4), Is.Null);
        var figure = new SceneObject().Add<SpriteRenderer>();
        figure.Owner.Add(new CharacterSlot { slotId = 4, characterKind = CharacterKind.Nimmi });
        The.characterManager.GetOrCreateCharacterProgress(4)!.GotoState(CharacterStateKind.Hidden);
        Assert.That((figure.Enabled, The.characterManager.GetCharacterProgress(4)!.characterKind),
            Is.EqualTo((false, CharacterKind.Nimmi)));
    }
}
