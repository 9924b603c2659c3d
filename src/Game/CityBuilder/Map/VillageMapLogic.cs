namespace Mirelglow;

/// <summary>At each visit of its scene, tells the story what was completed while the player was elsewhere.</summary>
public sealed class VillageMapLogic : Component
{
    protected override void OnSceneStart()
    {
        GameEventVillageMapOpen.OnVillagedMapShow(ProgressLogic.GetFirstNotCompletedUnlockedLevel(LevelType.Normal)?.GetTotalIndex() ?? 1);
        TriggerDoneQuestsOnVillageMapOpen();
        TriggerDoneQuestConditionsOnVillageMapOpen();
    }

    // On copies, both: the story may answer by starting and finishing quests.
    public static void TriggerDoneQuestsOnVillageMapOpen()
    {
        foreach (var quest in The.questManager.GetAllQuestStats()?.Keys.ToArray() ?? [])
            VillageOpenedWithQuestCompleted.OnVillagedOpenedWithQuestCompleted(quest);
    }

    public static void TriggerDoneQuestConditionsOnVillageMapOpen()
    {
        foreach (var quest in The.questManager.GetAllQuestProgresses()?.Values.ToArray() ?? [])
            for (int i = 0; quest.state == QuestConditionState.Active && i < quest.conditions.Count; i++)
                if (quest.conditions[i]?.state == QuestConditionState.Finished)
                    VillageOpenedWithConditionCompleted.OnVillagedMapOpenedWithConditionCompleted(quest.questType, i);
    }
}
