namespace Mirelglow;

/// <summary>A building makes something for the quest.</summary>
public sealed class QuestConditionProduce(string recipeId) : QuestCondition
{
    public override QuestConditionState GetCurrentState(QuestConditionProgress? progress) => QuestConditionState.Active;
    public override bool IsCompatibleWithProgress(QuestConditionProgress? progress) => progress is QuestConditionProgressProduce;
    public override QuestConditionProgress CreateProgressInstance(EQuestType questType) => new QuestConditionProgressProduce(QuestConditionState.Active);

    /// <summary>The building is done.</summary>
    public void OnFinishProduction() => StateChanged(QuestConditionState.Finished);

    public override string ToString() => $"Produce[{recipeId}]";
}
