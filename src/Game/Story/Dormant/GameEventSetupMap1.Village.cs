/*
 * Registers the rules for the sawmill, the fallen tree, the two mines, the workers' shed, the
 * tools, the rats and the rails. The map rules point at a slot, and the click handlers then choose
 * by quest state: a new quest is started, a prepared one leads to building, and other cases may
 * pass in silence. The mines and the tools depend on each other, since PutToWork raises a mine to
 * its second level either when the tools are handed over or when a mine is finished after them.
 * Quest and building state is read afresh at each event, so nothing is remembered here.
 */
using static Mirelglow.CharacterKind;

namespace Mirelglow;

// From the sawmill to the rails: levels 25 to 48.
public sealed partial class GameEventSetupMap1
{
    public void Quest_sawmill()
    {
        const EQuestType Quest = EQuestType.LumberJack;
        // The IsNew test does what HappensOnce would do elsewhere: once the quest has started,
        // later openings at 25 pass by.
        OnWorldMapOpen(First, 25).Happens(When(() => IsNew(Quest), QuestStart(Quest),
            Talk((Manager, "SayMap1_24_done"), (Tim, "SayMap1_24_done2"), (Manager, "SayMap1_25_done"))
                .OnFinish(QuestStatusShow(BuildingKind.Sawmill, Quest))));
        // Two chances to remind, at 27 and at 28. The result is dropped; whether anything is said
        // depends on the test inside.
        OnWorldMapOpen(First, 27).HappensOnce(Step(() => RemindToBuildSawmill()));
        OnWorldMapOpen(First, 28).HappensOnce(Step(() => RemindToBuildSawmill()));
    }

    /// <summary>False when there is no reason to.</summary>
    public static bool RemindToBuildSawmill()
    {
        // The sawmill has to be missing and its first level within the player's means. At level 27
        // both can lead to the reminder; at 29 it is no longer due even if the slot is still
        // empty.
        bool isDue = IsEmpty(Slot.Sawmill) && CanPayFor(BuildingKind.Sawmill) && FurthestLevel is >= 26 and <= 28;
        if (isDue) Handle(Says(Manager, "SayMap_need_sawmill"));
        return isDue;
    }

    public void Quest_fallen_tree()
    {
        OnWorldMapOpen(First, 26)
            .Happens(When(() => IsNew(EQuestType.FallenTree), LeadTo(Slot.FallenTree), Says(Manager, "SayMap_fallen_tree")));
        OnBuildingClickInactive(Slot.FallenTree).Happens(LetGo(), Step(ClickOnFallenTree));
        OnWorldMapOpen(First, 0).Happens(Step(ForceClickOnFallenTreeIfReadyToRemoveThisBlocker));
        OnBuildingState(BuildingKind.FallenTree, BuildingStateKind.ConstructionDone).HappensOnce(Step(OnFallenTreeIsConstructed));
        // The question is asked at the click, because Step delays it. Only a removed tree leads to
        // RunLevel; otherwise the words are the whole answer and level 26 is not started from
        // here.
        OnLevelClick(First, 26).Happens(Step(() => Handle(
            IsDone(EQuestType.FallenTree)
                ? Says(Manager, "SayMap1_26_done", RunLevel(First, 26))
                : Says(Manager, "SayRemoveFirst_fallen_tree"))));
    }

    /// <summary>
    /// Takes the quest's stages in order. Construction is tested before IsPrepared, because the
    /// first two conditions can still be met while the tree is being removed, and a click would
    /// then order the work a second time. An active quest that still lacks materials gets no
    /// answer.
    /// </summary>
    public static void ClickOnFallenTree()
    {
        const EQuestType Quest = EQuestType.FallenTree;
        if (IsNew(Quest))
            Handle(QuestStart(Quest), Says(Tim, "SayNoRes_fallen_tree",
                QuestStatusShow(BuildingKind.FallenTree, Quest, Step(ForceClickOnFallenTreeIfReadyToRemoveThisBlocker))));
        else if (BuildingIn(Slot.FallenTree) is { state: BuildingStateKind.Construction })
            Handle(BuildingConstructionPopup(Slot.FallenTree, BuildingKind.FallenTree, Manager, "SayInstant_fallen_tree"));
        else if (IsPrepared(Quest))
            Handle(Says(Tim, "SayRemove_fallen_tree", BuildingSlotConstruct(Slot.FallenTree, BuildingKind.FallenTree, instant: false)));
    }

    /// <summary>
    /// Makes no click itself. It leaves the slot as the one thing to tap, and the player's tap then
    /// goes through ClickOnFallenTree. The slot must be empty, or a removal already begun would be
    /// pointed at again.
    /// </summary>
    public static void ForceClickOnFallenTreeIfReadyToRemoveThisBlocker()
    {
        if (IsPrepared(EQuestType.FallenTree) && IsEmpty(Slot.FallenTree) && CanPayFor(BuildingKind.FallenTree))
            Handle(LeadTo(Slot.FallenTree));
    }

    /// <summary>
    /// All three talks are built, but Thank handles only the one that fits how the work was
    /// completed, and none if the slot is empty.
    /// </summary>
    public static void OnFallenTreeIsConstructed() => Thank(Slot.FallenTree,
        forWaiting: Talk((Tim, "SayDone_fallen_tree11"), (Manager, "SayDone_fallen_tree12")),
        forPaying: Talk((Tim, "SayDone_fallen_tree21"), (Manager, "SayDone_fallen_tree22")),
        forFriends: Talk((Tim, "SayDone_fallen_tree31"), (Manager, "SayDone_fallen_tree32")));

    public void Quest_iron_mine()
    {
        OnWorldMapOpen(First, 29).Happens(When(() => IsNew(EQuestType.IronMine), LeadTo(Slot.IronMine)));
        OnBuildingClickInactive(Slot.IronMine).Happens(LetGo(), Step(ClickOnIronMine));
        OnBuildingState(BuildingKind.IronMine, BuildingStateKind.ConstructionDone).HappensOnce(Step(OnIronMineIsConstructed));
    }

    /// <summary>
    /// A click starts a new quest, or builds once the materials are there, the slot is empty and
    /// the cost can be met. In between it says nothing, though the rule that calls this has already
    /// let go of the map.
    /// </summary>
    static void ClickOnIronMine()
    {
        const EQuestType Quest = EQuestType.IronMine;
        if (IsNew(Quest))
            Handle(QuestStart(Quest), Talk((Manager, "SayMap_iron_mine1"), (Manager, "SayMap_iron_mine2"))
                .OnFinish(QuestStatusShow(BuildingKind.IronMine, Quest)));
        else if (IsPrepared(Quest) && IsEmpty(Slot.IronMine) && CanPayFor(BuildingKind.IronMine))
            Handle(Says(Manager, "SayConstruct_iron_mine", BuildingSlotConstruct(Slot.IronMine, BuildingKind.IronMine, instant: false)));
    }

    static void OnIronMineIsConstructed()
    {
        // With the tools already handed out, a mine finished late has to be raised here. The level
        // test keeps a mine from being raised twice: with iron at level 1 and coal at level 2,
        // only iron is put to work.
        if (IsDone(EQuestType.Tools))
        {
            if (BuildingIn(Slot.IronMine) is { level: 1 }) PutToWork(Slot.IronMine);
            if (BuildingIn(Slot.CoalMine) is { level: 1 }) PutToWork(Slot.CoalMine);
        }
        else if (BuildingIn(Slot.IronMine) is { level: 1 } && !IsActive(EQuestType.Tools))
            Handle(Talk((Manager, "SayDone_iron_mine1"), (Manager, "SayDone_iron_mine2")));
    }

    /// <summary>A mine produces only with tools, which are its second level.</summary>
    static void PutToWork(int slot)
    {
        // The slot must hold a building, or the next line fails on null; the callers' patterns
        // make sure of that. The upgrade goes first, so that production is started on the raised
        // mine.
        Handle(BuildingUpgrade(slot, instant: true));
        BuildingIn(slot)!.GotoState(BuildingStateKind.RegularProduction);
    }

    public void Quest_workers_shed()
    {
        const EQuestType Quest = EQuestType.WorkersShed;
        OnWorldMapOpen(First, 34).HappensOnce(LeadTo(Slot.WorkersShed));
        OnBuildingClickInactive(Slot.WorkersShed).HappensOnce(LetGo(), QuestStart(Quest), PutUp(Slot.WorkersShed, BuildingKind.RunDownShed),
            Talk((Manager, "Say_workers_shed1"), (Manager, "Say_workers_shed2")).OnFinish(QuestStatusShow(Manager, Quest)));
        SayBeforeLevel(34, Manager, "SayMap1_34");
        // Puts up the same shed as the click rule, so the slot is filled at 35 even if that click
        // never came.
        OnWorldMapOpen(First, 35).HappensOnce(PutUp(Slot.WorkersShed, BuildingKind.RunDownShed), Says(Manager, "SayMap1_35_done"));
    }

    public void Quest_tools()
    {
        OnVillageMapOpen(0).Happens(When(() => IsDone(EQuestType.IronMine) && IsActive(EQuestType.Tools), LeadTo(Slot.Central)));
        OnBuildingClickActive(Slot.Central).Happens(LetGo(), Step(ClickOnCentral));
    }

    static void ClickOnCentral()
    {
        const EQuestType Quest = EQuestType.Tools;
        // The && inside the brackets binds first: the quest is active, or it is new and level 30
        // is unlocked. Either way the iron mine must be done, so a new Tools quest at level 30
        // with the mine unfinished does not pass.
        if ((IsActive(Quest) || IsNew(Quest) && ProgressLogic.IsLevelUnlocked(First, 30)) && IsDone(EQuestType.IronMine))
        {
            Handle(Talk((Manager, "Say_central1"), (Ed, "Say_central2"), (Manager, "Say_central3"),
                    (Miners, "Say_central4"), (Manager, "Say_central5"), (Ed, "Say_central6"))
                .OnFinish(Steps(QuestStart(Quest), QuestStatusShow(Manager, Quest))));
        }
        else if (IsDone(Quest) && BuildingIn(Slot.Central) is { state: not BuildingStateKind.Construction, level: 1 })
        {
            // An empty slot does not match the pattern, which gives PutToWork the building it
            // needs. A mine under construction is left for OnIronMineIsConstructed to raise.
            if (BuildingIn(Slot.IronMine) is { state: not BuildingStateKind.Construction }) PutToWork(Slot.IronMine);
            Handle(QuestResults(Quest), Talk((Ed, "SayTools1"), (Manager, "SayTools2")));
        }
    }

    public void Quest_rats()
    {
        OnWorldMapOpen(First, 41).HappensOnce(LeadTo(Slot.Warehouse));
        OnBuildingClickInactive(Slot.Warehouse).Happens(LetGo(), QuestStart(EQuestType.Rats),
            Talk((Manager, "SayRats1"), (Manager, "SayRats2")));
        SayBeforeLevel(41, Manager, "SayMap1_48");
        // The warehouse is put up at once at 42 without a click; Quest_rainy_season1 later relies
        // on it being there.
        OnWorldMapOpen(First, 42).HappensOnce(PutUp(Slot.Warehouse, BuildingKind.Warehouse));
    }

    public void Quest_rails()
    {
        const EQuestType Quest = EQuestType.Rails;
        SayBeforeLevel(47, Manager, "SayMap1_67");
        OnWorldMapOpen(First, 48).HappensOnce(LeadTo(Slot.CoalMine));
        OnBuildingClickInactive(Slot.CoalMine).Happens(LetGo(), Step(() =>
        {
            // The first click starts the quest and shows its status. While it is active, a click
            // goes straight to the attempt to build; once it is done, Bill speaks first.
            if (IsDone(Quest)) Handle(Says(Bill, "Say_rails_5", BuildingSlotConstructTry(Slot.CoalMine)));
            else if (IsActive(Quest)) Handle(BuildingSlotConstructTry(Slot.CoalMine));
            else Handle(QuestStart(Quest), Talk((Manager, "Say_rails_1"), (Bill, "Say_rails_2"), (Manager, "Say_rails_3"))
                .OnFinish(QuestStatusShow(Manager, Quest)));
        }));
        OnBuildingState(BuildingKind.CoalMine, BuildingStateKind.ConstructionDone).HappensOnce(Step(() => Thank(Slot.CoalMine,
            forWaiting: Says(Manager, "SayDone_rails1"), forPaying: Says(Manager, "SayDone_rails2"),
            forFriends: Says(Manager, "SayDone_rails3"))));
    }
}
