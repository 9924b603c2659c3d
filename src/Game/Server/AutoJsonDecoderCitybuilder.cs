namespace Mirelglow;

/// <summary>Rebuilds the village's and the story's records of the save by the class names that they carry.</summary>
public sealed class AutoJsonDecoderCitybuilder() : RecordDecoder(
    typeof(TaskProcess), typeof(TaskBuildingGotoState),
    typeof(QuestConditionProgressSimple), typeof(QuestConditionProgressAnd), typeof(QuestConditionProgressQuestDone),
    typeof(QuestConditionProgressLevelDone), typeof(QuestConditionProgressLevelFinish), typeof(QuestConditionProgressBuildingState),
    typeof(QuestConditionProgressSlotUsed), typeof(QuestConditionProgressResourceGather), typeof(QuestConditionProgressProduce),
    typeof(RecipeProgressRegular), typeof(RecipeProgressForQuest),
    typeof(AchievementLevelCompleted), typeof(AchievementSpellCast), typeof(AchievementPotionCreated),
    typeof(AchievementWorldMapItemInteraction), typeof(AchievementWorldMapBoosterCollected));
