/*
 * Samples of offers to build, building sites and the popups of standing buildings. Each one goes
 * through BringVillage, which loads levels and save, the village library and a stock of goods.
 * OfferBuilding then tries to construct in a spare slot, while BringBuilding puts a building into
 * a slot of the map, mostly to be clicked as a player would.
 */
namespace Mirelglow;

using static BuildingSetup;

public static partial class PopupSamples
{
    /// <summary>No map has a slot from this number on.</summary>
    const int SpareSlots = 100;

    [Sample<CitybuilderConfirmPopup>] static void OfferWindmill() => OfferBuilding(BuildingKind.Sawmill);
    [Sample<CitybuilderConfirmPopup>] static void OfferTooDear() => OfferBuilding(BuildingKind.CoalMine);
    [Sample<CitybuilderConfirmPopup>] static void OfferForGoods() => OfferBuilding(BuildingKind.RailBridge);
    [Sample<CitybuilderConfirmPopup>] static void OfferForNothing() => OfferBuilding(BuildingKind.Central);

    [Sample<BuildingConstructionPopup>] static void BuildingSite() =>
        BringBuilding(SlotIdSchool, BuildingKind.School, VillageStage.Sites).OnClick();

    [Sample<BuildingInfoPopup>] static void AboutKiln() =>
        BuildingInfoPopup.ShowPopup(BringBuilding(SlotIdIronMine, BuildingKind.IronMine));

    [Sample<BuildingVideoAds>] static void Inn() => BringBuilding(SlotIdSaloon, BuildingKind.Saloon).OnClick();
    [Sample<BuildingShopPopup>] static void Workshop() => BringBuilding(SlotIdWorkshop, BuildingKind.Workshop).OnClick();

    [Sample<BuildingVideoAds>] static void InnWithFilm()
    {
        // The films have to be configured before the click opens the popup.
        BringFilms();
        Inn();
    }

    [Sample<BuildingHelperPopup>] static void OrdersForQuests()
    {
        var mill = BringBuilding(SlotIdSawmill, BuildingKind.Central);
        new BuildingProcessorQuestHelper().OnClick(mill.GetConfig()!, mill);
        // The click may have opened something else, and then there is no popup to add the further
        // orders to.
        if (IngamePopupGeneral.GetLastVisiblePopup() is not BuildingHelperPopup popup) return;
        foreach (string goods in new[] { "Planks", "Nails" })
            popup.AddHelperButton(mill, new QuestProgress(), new QuestConditionCustomText(null, goods, null, null, null, null), null);
    }

    /// <summary>Five rubies for a film, once a minute.</summary>
    public static void BringFilms() => EngineAdManager.SetConfig(nameof(VideoAdsPlace.WorldMapAndShop), new VideoAdEvent
    {
        startTo = Utils.UnixTimeMillis() + TimeSpan.MillisecondsPerDay, cooldownSeconds = 60,
        rewardType = RewardType.RUBIES, rewardAmount = 5,
    });

    static void OfferBuilding(BuildingKind kind)
    {
        BringVillage();
        // Each kind gets a slot number of its own, so offers do not meet: a kind with the value 7
        // uses slot 107. A second offer of the same kind finds the slot that the first one made.
        int spare = SpareSlots + (int)kind;
        var slot = The.buildingManager.GetSlot(spare)
            ?? new SceneObject("Slot").Add(new BuildingSlot { slotId = spare, allowedBuildings = [kind] });
        slot.TryToConstructHere(silent: true);
    }

    static BuildingProgress BringBuilding(int slotId, BuildingKind kind, VillageStage stage = VillageStage.Standing)
    {
        BringVillage();
        return MadeUpVillage.Put(slotId, kind, stage)!;
    }

    static void BringVillage()
    {
        BringLevelsAndSave();
        // Spawned once; later samples in the same run use the instance that is there.
        if (GamePrefabsCitybuilder.instance == null) Spawn(Assets.Load<SceneObject>("village/Library")!);
        // What the player can pay with. It is added on every call, so the stock grows when several
        // samples are shown in one run.
        CitybuilderInterface.AddBlueprint(14);
        CitybuilderInterface.AddCollectible(CollectibleKind.AirElement, 220);
        CitybuilderInterface.AddCollectible(CollectibleKind.StoneElement, 260);
        CitybuilderInterface.AddCollectible(CollectibleKind.FireElement, 40);
    }
}
