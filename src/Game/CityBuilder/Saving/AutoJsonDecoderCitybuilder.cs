namespace Mirelglow;

/// <summary>Rebuilds the village's and the story's records of the save by the class names that they carry.</summary>
public sealed class AutoJsonDecoderCitybuilder() : RecordDecoder(
    typeof(TaskWait), typeof(TaskParallel), typeof(TaskProcess), typeof(TaskSequence),
    typeof(TaskQuestConditionProduce), typeof(TaskBuildingGotoState),
    typeof(GameEventVillageMapOpen), typeof(GameEventWorldMapOpen), typeof(GameEventWorldMapOpenLocal), typeof(GameEventQuestConditionDone),
    typeof(GameEventBuildingClickActive), typeof(GameEventBuildingClickInactive),
    typeof(GameEventBuildingClickNotReached), typeof(GameEventBuildingState),
    typeof(GameEventResourceLimit), typeof(GameEventLevelClick), typeof(GameEventLevelStart),
    typeof(GameEventLevelWin), typeof(GameEventSlotUsed),
    typeof(GameEventMatch), typeof(GameEventCollectiblesAmountChanged), typeof(VillageOpenedWithQuestCompleted),
    typeof(VillageOpenedWithConditionCompleted),
    typeof(QuestConditionProgressSimple), typeof(QuestConditionProgressAnd), typeof(QuestConditionProgressQuestDone),
    typeof(QuestConditionProgressLevelDone), typeof(QuestConditionProgressLevelFinish), typeof(QuestConditionProgressBuildingState),
    typeof(QuestConditionProgressSlotUsed), typeof(QuestConditionProgressResourceGather), typeof(QuestConditionProgressProduce),
    typeof(RecipeProgressRegular), typeof(RecipeProgressForQuest),
    typeof(AchievementLevelCompleted), typeof(AchievementSpellCast), typeof(AchievementPotionCreated),
    typeof(AchievementWorldMapItemInteraction), typeof(AchievementWorldMapBoosterCollected));
