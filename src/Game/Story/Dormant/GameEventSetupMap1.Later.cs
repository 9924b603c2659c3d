/*
 * Registers the story's rules for the stone bridge, the rainy seasons, the rail bridge, the
 * bandits and the chase. A typical quest starts in a world map rule that points at a building with
 * LeadTo, which also blocks other taps, so the click rule for that slot has to call LetGo.
 * Conditions sit inside When or Step and are therefore read when the event comes, not at
 * registration. In Quest_no_way_in the click rules hand over to ClickOnRailBridge and
 * TakeDelivery, which look at the quest's progress before they answer.
 */
using static Mirelglow.CharacterKind;

namespace Mirelglow;

// From the crops to the chase: levels 51 to 100. The constructor registers none of these.
public sealed partial class GameEventSetupMap1
{
    public void Quest_crops()
    {
        OnWorldMapOpen(First, 51).HappensOnce(QuestStart(EQuestType.Crops), LeadTo(Slot.StoneBridge),
            Talk((Manager, "SayCrops1"), (Ed, "SayCrops2"), (Manager, "SayCrops3"), (Ed, "SayCrops4"), (Manager, "SayCrops5")));
        OnBuildingClickActive(Slot.StoneBridge).Happens(LetGo());
        // The null arm covers an empty slot and the other arm a bridge still going up. With the
        // bridge in any other state this rule says nothing.
        OnLevelClick(First, 75).Happens(
            When(() => BuildingIn(Slot.StoneBridge) is null or { state: BuildingStateKind.Construction },
                Says(Manager, "SayCropsBlocker")));
        // Thank acts at once and reads how the bridge was paid for, so it is wrapped in Step to
        // wait for the event.
        OnBuildingState(BuildingKind.StoneBridge, BuildingStateKind.ConstructionDone).HappensOnce(Step(() => Thank(Slot.StoneBridge,
            forWaiting: Talk((Tim, "SayDone_crops11"), (Manager, "SayDone_crops12")),
            forPaying: Talk((Miners, "SayDone_crops21"), (Manager, "SayDone_crops22")),
            forFriends: Talk((Tim, "SayDone_crops31"), (Manager, "SayDone_crops32")))));
    }

    public void Quest_rainy_season1()
    {
        const EQuestType Quest = EQuestType.RainySeasonOne;
        OnWorldMapOpen(First, 57).HappensOnce(LeadTo(Slot.Warehouse), QuestStart(Quest));
        // LetGo has to come before LeadTo: the other way round it would wipe out the new pointer
        // to the sawmill and lift the block that goes with it.
        OnBuildingClickActive(Slot.Warehouse).Happens(LetGo(),
            When(() => IsActive(Quest), LeadTo(Slot.Sawmill), Talk((Ed, "SayRainy1"), (Manager, "SayRainy2"))));
        OnBuildingClickActive(Slot.Sawmill).Happens(LetGo(),
            When(() => IsActive(Quest), Talk((Tim, "SayRainy3"), (Manager, "SayRainy4"))),
            When(() => AwaitsResults(Quest), QuestResults(Quest), Talk((Tim, "SayRainy5"), (Manager, "SayRainy6"))));
    }

    public void Quest_rainy_season2()
    {
        const EQuestType Quest = EQuestType.RainySeasonTwo;
        // The quest starts before the talk, but its status window waits in OnFinish until the last
        // line has been said.
        OnWorldMapOpen(First, 63).HappensOnce(QuestStart(Quest),
            Talk((Tim, "SayRainy21"), (Manager, "SayRainy22"), (Tim, "SayRainy23"), (Manager, "SayRainy24"))
                .OnFinish(QuestStatusShow(Manager, Quest)));
        OnWorldMapOpen(First, 64).HappensOnce(Says(Manager, "SayMap1_64"));
        OnWorldMapOpen(First, 65).HappensOnce(LeadTo(Slot.WorkersShed));
        // This rule is the workers' shed's too, and happens once for both.
        OnBuildingClickInactive(Slot.WorkersShed).Happens(LetGo(), QuestStart(Quest), Says(Manager, "SayMap_Shed20"));
        OnWorldMapOpen(First, 67).HappensOnce(PutUp(Slot.WorkersShed, BuildingKind.DestroyableShed),
            Talk((Tim, "SayMap_Shed20_1"), (Manager, "SayMap_Shed20_2")).OnFinish(QuestResults(Quest)));
    }

    /// <summary>
    /// Zero-based places in the conditions of NoWayIn, used both to listen for a condition and to
    /// look it up in TakeDelivery. They have to follow the order of the quest's configuration.
    /// </summary>
    const int WoodCondition = 0, IronCondition = 3;

    public void Quest_no_way_in()
    {
        const EQuestType Quest = EQuestType.NoWayIn;
        OnWorldMapOpen(First, 70).HappensOnce(QuestStart(Quest), Says(Manager, "SayRailBridge_0"));
        OnWorldMapOpen(First, 75).HappensOnce(LeadTo(Slot.RailBridge));
        OnBuildingClickInactive(Slot.RailBridge).Happens(Step(ClickOnRailBridge));
        OnQuestCondition(Quest, WoodCondition).HappensOnce(LeadTo(Slot.Sawmill), Says(Manager, "SayRailBridge_wood1"));
        // LeadTo may have blocked the map for the sawmill, so the inactive click lets go as well
        // as the active one; otherwise that click would leave the block in place.
        OnBuildingClickInactive(Slot.Sawmill).Happens(LetGo());
        OnBuildingClickActive(Slot.Sawmill).Happens(LetGo(), Step(() => OnSawmillClick(buildingIsConstructed: false)));
        OnQuestCondition(Quest, IronCondition).HappensOnce(LeadTo(Slot.IronMine), Says(Manager, "SayRailBridge_iron1"));
        OnBuildingClickActive(Slot.IronMine).Happens(LetGo(), Step(() => TakeDelivery(IronCondition, Says(Miners, "SayRailBridge_iron2"))));
        OnWorldMapOpen(First, 0)
            .Happens(When(() => IsDone(Quest) && FurthestLevel > 74, LeadTo(Slot.RailBridge), Says(Miners, "SayRailBridge_9")));
        OnBuildingState(BuildingKind.RailBridge, BuildingStateKind.ConstructionDone).HappensOnce(LetGo(),
            When(() => !IsEmpty(Slot.RailBridge), QuestResults(Quest)),
            Step(() => Thank(Slot.RailBridge,
                forWaiting: Talk((Bill, "SayDoneRailBridgeDone11"), (Manager, "SayDoneRailBridgeDone12")),
                forPaying: Talk((Bill, "SayDoneRailBridgeDone21"), (Manager, "SayDoneRailBridgeDone22")),
                forFriends: Talk((Bill, "SayDoneRailBridgeDone31"), (Manager, "SayDoneRailBridgeDone32")))));
    }

    /// <summary>
    /// Before the quest is done, a click frees the map and explains what is needed, ending in the
    /// status window. Once it is done, the same click leads through two lines to an attempt to
    /// build.
    /// </summary>
    static void ClickOnRailBridge()
    {
        if (IsDone(EQuestType.NoWayIn))
            Handle(Talk((Bill, "SayRailBridge_11"), (Bill, "SayRailBridge_12")).OnFinish(BuildingSlotConstructTry(Slot.RailBridge)));
        else
            Handle(LetGo(),
                Talk((Manager, "SayRailBridge_1"), (Bill, "SayRailBridge_2"), (Manager, "SayRailBridge_3"), (Bill, "SayRailBridge_4"),
                    (Bill, "SayRailBridge_5"), (Manager, "SayRailBridge_6"), (Bill, "SayRailBridge_7"), (Manager, "SayRailBridge_8"))
                .OnFinish(QuestStatusShow(Manager, EQuestType.NoWayIn)));
    }

    public static void OnSawmillClick(bool buildingIsConstructed) =>
        TakeDelivery(WoodCondition, Talk((Tim, "SayRailBridge_wood2"), (Tim, "SayRailBridge_wood3")));

    /// <summary>Such a condition of the bridge has two parts: making the goods, and fetching them.</summary>
    static void TakeDelivery(int condition, GameEventHandler words)
    {
        // Missing progress ends here too, as does a quest in any state but Active, so a click on
        // the building outside the quest stays silent.
        if (Quests.GetQuestProgress(EQuestType.NoWayIn) is not { state: QuestConditionState.Active } quest) return;
        // An index past the end gives null and fails the pattern, as does a condition that is not
        // of the two-part kind. With the wood still being made, progress1 is not Finished and the
        // click does nothing; once it is Finished, the same click goes on to the update and the
        // words.
        if (quest.conditions.ElementAtOrDefault(condition) is not QuestConditionProgressAnd { progress1: { } making }
            || making.GetState() != QuestConditionState.Finished) return;
        Quests.OnQuestUpdate(EQuestType.NoWayIn);
        Handle(words);
    }

    public void Quest_bandits()
    {
        const EQuestType Quest = EQuestType.Bandits;
        OnWorldMapOpen(First, 86).HappensOnce(QuestStart(Quest),
            Talk((Manager, "SayMap1_86_1"), (BigJim, "SayMap1_86_2"), (BigJim, "SayMap1_86_3"),
                (Bandits, "SayMap1_86_4"), (Manager, "SayMap1_86_5"))
                .OnFinish(QuestStatusShow(Manager, Quest)));
        SayBeforeLevel(86, Manager, "SayMap1_86");
        // The results wait for the end of the talk, so they do not cover its lines.
        OnWorldMapOpen(First, 91)
            .HappensOnce(Talk((BigJim, "SayMap1_90_done1"), (Manager, "SayMap1_90_done2")).OnFinish(QuestResults(Quest)));
    }

    public void Quest_chase()
    {
        OnWorldMapOpen(First, 99).HappensOnce(QuestStart(EQuestType.Chase), LeadTo(Slot.Station));
        // The station is visited twice. At 99 the click sends the player on to the hideout; at
        // 100, after the last rule here has pointed back to the station, it plays the closing talk
        // and gives the results.
        OnBuildingClickInactive(Slot.Station).Happens(LetGo(),
            When(() => FurthestLevel == 99, LeadTo(Slot.Hideout), Talk((BigJim, "SayMap1_100_1"), (BigJim, "SayMap1_100_2"))),
            When(() => FurthestLevel == 100,
                Talk((Bill, "SayMap1_100_5"), (BigJim, "SayMap1_100_6"), (Bill, "SayMap1_100_7"), (Bill, "SayMap1_100_8"))
                    .OnFinish(QuestResults(EQuestType.Chase))));
        // LetGo removes the pointer and opens the map, then at 99 MapClickDeny closes it again. In
        // the reverse order the map would stay open during the words.
        OnBuildingClickInactive(Slot.Hideout)
            .Happens(LetGo(), When(() => FurthestLevel == 99, MapClickDeny(), Says(BigJim, "SayMap1_100_3")));
        SayBeforeLevel(99, BigJim, "SayMap1_100_4");
        OnWorldMapOpen(First, 100).HappensOnce(LeadTo(Slot.Station));
    }
}
