namespace Mirelglow;

/// <summary>The home of a quest: it wears a mark while that runs or is done, and opens its list.</summary>
public sealed class BuildingProcessorQuest(EQuestType questType) : BuildingProcessor
{
    readonly HashSet<int> watchedSlots = [];

    public override bool OnClick(BuildingConfig config, BuildingProgress progress) => base.OnClick(config, progress) || Open(() =>
        QuestInfoPopup.ShowPopup(popup =>
        {
            popup.ShowQuests(EQuestType.None);
            popup.SetQuestType(questType);
            popup.SetImage(progress.buildingKind);
        }, null));

    public override void Init(int slotId, BuildingKind buildingKind)
    {
        if (The.buildingManager.GetSlot(slotId) == null) return;
        if (The.questManager.IsActiveQuest(questType)) Mark(questType, MapIconKind.Question);
        else if (The.questManager.IsFinishedQuest(questType)) Mark(questType, MapIconKind.Exclamation);
        if (!watchedSlots.Add(slotId)) return;
        QuestManager.OnQuestStart += quest => Mark(quest, MapIconKind.Question);
        QuestManager.OnQuestFinish += quest => Mark(quest, MapIconKind.Exclamation);
        QuestManager.OnQuestResults += quest => Mark(quest, MapIconKind.None);

        // By its number: each visit of the map brings a new slot.
        void Mark(EQuestType quest, MapIconKind mark)
        {
            if (quest == questType) The.buildingManager.GetSlot(slotId)?.AddIcon(mark);
        }
    }
}

/// <summary>When nothing waits, it offers to make what the running quests ask for.</summary>
public sealed class BuildingProcessorQuestHelper : BuildingProcessor
{
    public override bool OnClick(BuildingConfig config, BuildingProgress progress) => base.OnClick(config, progress) || Open(() =>
        BuildingHelperPopup.ShowPopup(popup =>
        {
            popup.SetTitle(progress.buildingKind);
            popup.SetDescription(progress.buildingKind);
            popup.SetImage(progress.buildingKind);
            popup.AddHelperButtons(progress);
        }, null));
}
