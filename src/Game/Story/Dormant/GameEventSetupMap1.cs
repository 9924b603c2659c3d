/*
 * Sets up the story: the constructor hands the container to the base class and calls the
 * registering methods, which add rules for map openings, clicks, moves and wins. Those rules run
 * later and read quest and building state at that time through small static helpers. The numbers
 * in Slot tie the rules to the buildings, and OnInitLevels decides after which levels the player
 * returns to a map, where many rules wait. Gathered air goes through OnResourceGatherHandlers,
 * which points at a building whose quest is ready.
 */
using static Mirelglow.CharacterKind;

namespace Mirelglow;

/// <summary>
/// The story of a village with a Manager, told along the first campaign. The game does not tell it: that would take its quests in the
/// quest table, its two scenes, and somebody who makes this on the story's container.
/// </summary>
public sealed partial class GameEventSetupMap1 : StoryScript
{
    const Campaign First = Campaign.FirstCampaign;

    /// <summary>Where the story's buildings stand.</summary>
    static class Slot
    {
        /// <summary>
        /// These numbers are the keys for looking up building progress. They must stay distinct, or
        /// two buildings would share one record.
        /// </summary>
        public const int Quarry = 1, Sawmill = 2, FallenTree = 3, IronMine = 5, Warehouse = 6, CoalMine = 7, RailBridge = 8, Station = 9;
        public const int StoneBridge = 10, Shed = 11, Central = 12, Workshop = 13, School = 15, Saloon = 17, Casino = 18, Bank = 19;
        public const int WorkersShed = 20, Hideout = 21, WoodenSign = 22, Campaign = 23, Shop = 30;
    }

    // Steps that answer the same event run in this order.
    public GameEventSetupMap1(GameEventHandlerContainer gameEventHandlerContainer) : base(gameEventHandlerContainer)
    {
        // Registered before the other village rules, so the quest conditions are set up before
        // Quest_tools asks about its quests on the same opening.
        InitDeserializedQuestsConditions();
        // Comes before the other rules for the same map event, so that Central, the shop and the
        // casino are in place when those run.
        InitMap();
        OnResourceGather(CollectibleKind.AirElement).Happens(Step(OnResourceGatherHandlers));
        Quest_Beggining();
        RemarkOnFirstLevels();
        Quest_WoodenSign();
        Quest_SchoolReconstruct();
        Workshop_Info();
        Saloon_Info();
        SayBeforeLevel(9, Manager, "SayMap1_9");
        Quest_RebuildShed();
        OnWorldMapOpen(First, 13).HappensOnce();
        Quest_quarry();
        Quest_BrokenBridge();
        Quest_paperwork();
        OnMove(First, 19, 1, 1).Happens(Says(Manager, "SayLevel2_1"));
        SayBeforeLevel(20, Manager, "SayMap1_20");
        Quest_sawmill();
        Quest_fallen_tree();
        Quest_iron_mine();
        Quest_workers_shed();
        Quest_tools();
        OnWorldMapOpen(First, 44).HappensOnce(Says(Manager, "SayMap1_83_1"));
        Quest_rats();
        Quest_rails();
        SetupSaloonProduction();
    }

    public override void OnInitLevels()
    {
        base.OnInitLevels();
        GotoMapAfterLevel(First, 1, "VillageRiviziv");
        // These levels return to a named scene; the next list gives no scene name. Winning level
        // 24, for example, brings the player to the map, where Quest_sawmill waits for the opening
        // at 25.
        foreach (int level in (int[])[10, 11, 18]) GotoMapAfterLevel(First, level, "WorldMapRiviziv1");
        foreach (int level in (int[])[19, 20, 24, 25, 28, 33, 34, 40, 42, 47, 49]) GotoMapAfterLevel(First, level);
    }

    public void InitDeserializedQuestsConditions() => OnVillageMapOpen(0).Happens(Step(InitConditionsOnce));

    /// <summary>
    /// Central stands for all three buildings: once it is there, none of them is put up again. A
    /// building added to this list would not reach a player who already has Central.
    /// </summary>
    public void InitMap() => OnWorldMapOpen(First, 0).Happens(When(() => IsEmpty(Slot.Central),
        PutUp(Slot.Central, BuildingKind.Central), PutUp(Slot.Shop, BuildingKind.Shop), PutUp(Slot.Casino, BuildingKind.Casino)));

    void RemarkOnFirstLevels()
    {
        SayBeforeLevel(1, Manager, "SayMap1_1");
        // LevelNext is passed as the follow-up, so the next level waits until the remark is over.
        // The boosters below are given in the same way.
        OnLevelWin(First, 1).HappensOnce(Says(Manager, "SayWin1_1", LevelNext()));
        OnLevelWin(First, 4).HappensOnce(Says(Manager, "SayWin1_4", LevelNext()));
        OnMove(First, 3, 0, 3).HappensOnce(Says(Manager, "SayLevel2_1", AddBooster(SpellKind.Mega, 1)));
        OnMove(First, 6, 0, 4).HappensOnce(Says(Manager, "SayLevel6_1", AddBooster(SpellKind.Shuffle, 1)));
        OnLevelWin(First, 6).HappensOnce(Says(Manager, "Quest_School_5", LevelNext()));
        OnLevelWin(First, 9).HappensOnce(Says(Manager, "SayWin1_9", Says(Manager, "SayWin1_9b", LevelNext())));
    }

    /// <summary>Air has come in: shows the building that was waiting for it.</summary>
    public static void OnResourceGatherHandlers()
    {
        bool isOnMap = The.scenesLogic.IsWorldMapScene();
        // The first match wins, so there is one pointer at a time. With both Tools and Crops
        // waiting, Central is chosen; if a popup is open, the first test fails and the stone
        // bridge is chosen instead. The last branch does not ask for the world map.
        if (isOnMap && AwaitsResults(EQuestType.Tools) && !IngamePopupGeneral.PopupsShown())
            Handle(LeadTo(Slot.Central));
        else if (isOnMap && AwaitsResults(EQuestType.Crops))
            Handle(LeadTo(Slot.StoneBridge), Says(Manager, "SayCrops9"));
        else if (isOnMap && AwaitsResults(EQuestType.RainySeasonOne))
            Handle(LeadTo(Slot.Sawmill), Says(Manager, "SayRainy7"));
        else if (IsDone(EQuestType.Rails) && IsEmpty(Slot.CoalMine))
            Handle(LeadTo(Slot.CoalMine), Says(Manager, "Say_rails_4"));
    }

    /// <summary>The saloon pays at each visit to the village.</summary>
    public void SetupSaloonProduction() => OnVillageMapOpen(0).Happens(Step(() =>
    {
        // A missing configuration, or one with null or empty levels, ends the visit without pay
        // and without a log entry.
        if (!IsBuilt(Slot.Saloon) || The.buildingSetup.GetBuildingConfig(BuildingKind.Saloon) is not { levels.Length: > 0 } saloon) return;
        // Pays the first production listed for level 1. A null or empty list is logged, while a
        // recipe that cannot be found is passed over in silence.
        if (saloon.GetProductions(1) is [var recipe, ..]) The.buildingSetup.GetRecipe(recipe)?.Produce(1);
        else Logger.e(LogPrefixKind.CityBuilder, "GameEventSetupMap1: No production for Saloon found !");
    }));

    /// <summary>How many of the quest's conditions are met.</summary>
    public static int questStages(EQuestType questType)
    {
        // With three conditions of which 0 and 2 are met, the answer is 2. A configuration without
        // conditions gives 0.
        if (Quests.GetQuestConfig(questType) is { } config && Quests.GetQuestProgress(questType) is { } progress)
            return Enumerable.Range(0, config.conditions?.Length ?? 0).Count(progress.IsFinishedCondition);
        // The caller also gets 0 here, so only the log tells missing data from a quest with
        // nothing met.
        Logger.d(LogPrefixKind.CityBuilder, "No quest config or progress" + EnumText.Name(questType));
        return 0;
    }
}
