namespace Mirelglow;

/// <summary>Something that a quest asked a building for is ready.</summary>
public sealed class TaskQuestConditionProduce : Task
{
    [Json] public EQuestType questType;
    /// <summary>The condition's place in its quest.</summary>
    [Json] public int index;

    public TaskQuestConditionProduce() { }
    public TaskQuestConditionProduce(EQuestType questType, int index) => (this.questType, this.index) = (questType, index);

    public override TaskResult Run()
    {
        if (The.questManager.GetQuestProgress(questType) is { } quest && index >= 0 && index < quest.conditions.Count
            && quest.GetConfig()?.conditions.ElementAtOrDefault(index) is QuestConditionProduce condition) condition.OnFinishProduction();
        return TaskResult.DONE;
    }
}
