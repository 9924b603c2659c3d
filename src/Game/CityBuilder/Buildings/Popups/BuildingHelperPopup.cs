/*
 * Goes through the running quests and adds a button for each unfinished condition that the given
 * building can solve. AddHelperButtons makes the choice, and AddHelperButton creates the button
 * and ties its click to the quest and condition.
 */
namespace Mirelglow;

/// <summary>A button for each thing that a running quest wants and this building can make.</summary>
public sealed class BuildingHelperPopup : ContainerPopup<BuildingHelperPopup>
{
    public void AddHelperButtons(BuildingProgress? building)
    {
        if (building == null)
        {
            Logger.e(LogPrefixKind.CityBuilder, "BuildingHelperPopup for unknown building progress");
            return;
        }
        // Pairs each condition of the quest's configuration with its progress by position and
        // stops at the shorter list. A null progress counts as not finished.
        foreach (var quest in The.questManager.GetAllQuestProgresses()?.Values.AsEnumerable() ?? [])
            foreach (var (condition, progress) in (quest.GetConfig()?.conditions ?? []).Zip(quest.conditions))
                if (progress?.state != QuestConditionState.Finished && condition.CanBeSolvedInBuilding(progress, building))
                    AddHelperButton(building, quest, condition, progress);
    }

    public void AddHelperButton(BuildingProgress building, QuestProgress quest, QuestCondition condition, QuestConditionProgress? progress)
    {
        // Without the prefabs or a created button, no row is added.
        if (GamePrefabsCitybuilder.instance?.CreateQuestHelperButton(condition.GetDescription(progress) ?? "", null) is not { } button)
            return;
        button.Get<Button>()?.OnClick.Set(() => QuestHelperButton.OnClick(button, building, quest, condition, progress));
        AddRow(button.Owner);
    }
}
