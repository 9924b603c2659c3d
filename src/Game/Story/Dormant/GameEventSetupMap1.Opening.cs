/*
 * Registers the rules of the first quests, from the bank and the wooden sign through the school
 * and the shed to the broken bridge. One quest hands over to another through shared quest state:
 * the finished bank shows the wooden sign's quest, and the click on level 19 closes BrokenBridge
 * and starts PaperWork. Rules made with Happens can fire again, so they carry their own test of
 * quest or slot where a repeat is unwanted. Follow-up steps passed to Says or OnFinish come after
 * the words.
 */
using static Mirelglow.CharacterKind;

namespace Mirelglow;

// From the bank to the paperwork: levels 1 to 20.
public sealed partial class GameEventSetupMap1
{
    public void Quest_Beggining()
    {
        const EQuestType Quest = EQuestType.GameStart;
        // Repeats on such openings until GameStart is done, so a player who leaves halfway is led
        // to the bank again.
        OnVillageMapOpen(1).Happens(When(() => !IsDone(Quest),
            MapClickDeny(), Says(Manager, "SayIntro", Steps(Says(Manager, "SayIntro_1"), HighlightBuildingSlot(Slot.Bank)))));
        // Only the first useful click gets in: after QuestStart the quest is active and the test
        // fails. The campaign building is put up in the same chain, because the next rule needs it
        // to be there for a click.
        OnBuildingClickInactive(Slot.Bank).Happens(When(() => !IsActive(Quest) && !IsDone(Quest),
            LetGo(),
            Talk((BigJim, "SayIntro_2"), (BigJim, "SayIntro_3"), (Manager, "SayIntro_4"), (BigJim, "SayIntro_5")).OnFinish(Steps(
                QuestStart(Quest), QuestStatusShow(BuildingKind.Bank, Quest),
                PutUp(Slot.Campaign, BuildingKind.Campaign), HighlightBuildingSlot(Slot.Campaign)))));
        OnBuildingClickActive(Slot.Campaign).Happens(Step(() => ProgressLogic.StartCampaign(First)));
        // Condition 0 of GameStart is met but the bank is not yet built, so the player is brought
        // back to it. The pointer is set again after the talk.
        OnVillageMapOpenedWithConditionCompleted(Quest, 0).Happens(When(() => Quests.IsCurrentQuest(Quest) && !IsBuilt(Slot.Bank),
            LeadTo(Slot.Bank), Talk((BigJim, "SayIntro_6"), (Manager, "SayIntro_7")).OnFinish(HighlightBuildingSlot(Slot.Bank))));
        OnBuildingState(BuildingKind.Bank, BuildingStateKind.ConstructionDone).Happens(
            HighlightRemove(), Says(BigJim, "SayIntro_8", QuestResults(Quest)), LetGo(),
            Talk((Manager, "SayMap1_5_done"), (Manager, "SayMap_WoodenSign1")).OnFinish(
                Says(Manager, "SayMap_WoodenSign1_1", QuestStatusShow(BuildingKind.WoodenSign, EQuestType.WoodenSign))));
    }

    public void Quest_WoodenSign()
    {
        const EQuestType Quest = EQuestType.WoodenSign;
        OnBuildingClickInactive(Slot.WoodenSign).Happens(LetGo(),
            When(() => IsDone(EQuestType.GameStart) && !IsActive(Quest), QuestStatusShow(BuildingKind.WoodenSign, Quest)));
        // questStages counts the conditions that are met, so the pointer appears with exactly one
        // met. It gives 0 when the quest has no configuration or progress, and then nothing is
        // highlighted.
        OnVillageMapOpenedWithQuestCompleted(EQuestType.GameStart).Happens(
            When(() => IsEmpty(Slot.WoodenSign) && questStages(Quest) == 1, HighlightBuildingSlot(Slot.WoodenSign)));
        OnBuildingState(BuildingKind.WoodenSign, BuildingStateKind.Construction).Happens(LetGo());
        OnBuildingState(BuildingKind.WoodenSign, BuildingStateKind.ConstructionDone).HappensOnce(Says(Manager, "SayMap1_6_done"));
    }

    public void Quest_SchoolReconstruct()
    {
        const EQuestType Quest = EQuestType.BuildSchool;
        OnWorldMapOpen(First, 6).Happens(When(() => !IsDone(Quest), QuestStart(Quest), Says(Manager, "Quest_School_1")));
        OnBuildingClickInactive(Slot.School).Happens(Step(() =>
        {
            // At level 6 with the quest active the status window follows the words. At level 4
            // with the quest not active the player is told to come back later. At level 6 without
            // the quest, or from level 7 on, neither branch speaks.
            if (FurthestLevel <= 6 && IsActive(Quest)) Handle(Says(Manager, "Quest_School_2", QuestStatusShow(BuildingKind.School, Quest)));
            else if (FurthestLevel <= 5) Handle(Says(Manager, "ComeBackLater"));
        }));
    }

    /// <summary>
    /// The explanation is given once, and the attempt to build follows its last line. Later clicks
    /// get nothing from this rule.
    /// </summary>
    public void Workshop_Info() => OnBuildingClickInactive(Slot.Workshop).HappensOnce(
        Talk((Manager, "Workshop_info_1"), (Manager, "Workshop_info_2")).OnFinish(BuildingSlotConstructTry(Slot.Workshop)));

    public void Saloon_Info() => OnBuildingClickInactive(Slot.Saloon).HappensOnce(
        Talk((Manager, "Saloon_Info_1"), (Manager, "Saloon_Info_2")).OnFinish(BuildingSlotConstructTry(Slot.Saloon)));

    public void Quest_RebuildShed()
    {
        const EQuestType Quest = EQuestType.RebuildShed;
        OnWorldMapOpen(First, 11).Happens(When(() => IsEmpty(Slot.Shed),
            QuestStart(Quest), MapClickDeny(), Says(Manager, "SayQuarry_1"), HighlightBuildingSlot(Slot.Shed)));
        OnWorldMapOpen(First, 12).Happens(When(() => IsEmpty(Slot.Shed), LeadTo(Slot.Shed)));
        // The words and the status belong to level 11 and below; at level 12 the click only lifts
        // the block that LeadTo set.
        OnBuildingClickInactive(Slot.Shed).Happens(LetGo(),
            When(() => FurthestLevel <= 11, Says(Manager, "SayMap_RebuildShed_1", QuestStatusShow(BuildingKind.DestroyableShed, Quest))));
        OnBuildingState(BuildingKind.DestroyableShed, BuildingStateKind.ConstructionDone).Happens(Says(Manager, "SayMap_RebuildShed_2"));
    }

    public void Quest_quarry()
    {
        OnWorldMapOpen(First, 15).HappensOnce(LeadTo(Slot.Quarry), Says(Manager, "SayQuarry_1_3"));
        OnBuildingClickInactive(Slot.Quarry).Happens(LetGo(),
            QuestStart(EQuestType.Quarry), Says(Manager, "SayQuarry_2", BuildingSlotConstructTry(Slot.Quarry)));
    }

    public void Quest_BrokenBridge()
    {
        const EQuestType Quest = EQuestType.BrokenBridge, Next = EQuestType.PaperWork;
        OnWorldMapOpen(First, 18).Happens(Says(Manager, "BrokenBridge_1"), QuestStart(Quest));
        OnLevelClick(First, 19).Happens(Step(() =>
        {
            // With the quest open and the bridge unbuilt, the player is only told to repair it and
            // the level is not run from here. A built bridge is enough to reach the second branch,
            // which gives the results of BrokenBridge, starts PaperWork and runs level 19 after
            // the status window. Once PaperWork is done, neither branch acts.
            if (!IsDone(Quest) && !IsBuilt(Slot.StoneBridge))
                Handle(Says(Manager, "SayFixBridge_first"));
            else if (!IsDone(Next))
                Handle(QuestResults(Quest), QuestStart(Next),
                    Says(Manager, "SayMap1_19", QuestStatusShow(Manager, Next, RunLevel(First, 19))));
        }));
    }

    /// <summary>
    /// Closes the quest that the click on level 19 started in Quest_BrokenBridge.
    /// </summary>
    public void Quest_paperwork() => OnWorldMapOpen(First, 20).HappensOnce(When(() => !IsDone(EQuestType.PaperWork),
        Says(Manager, "SayMap1_19_done"), Says(Manager, "SayMap1_19_done2"), QuestResults(EQuestType.PaperWork)));
}
