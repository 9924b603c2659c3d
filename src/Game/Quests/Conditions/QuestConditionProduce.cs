/*
 * Ties a quest to one recipe that the player starts from a building. InitHandlers listens for the
 * helper button, and OnOrder checks the recipe and the stock, books the production in the building
 * and takes the goods. OnFinishProduction later hands out the product and reports Finished. The
 * slot noted by the order is what lets the end of production name the right building.
 */
namespace Mirelglow;

/// <summary>A building makes something for the quest. The player orders it with a button of the building's window.</summary>
public sealed class QuestConditionProduce(string recipeId) : QuestCondition
{
    /// <summary>The building that makes it.</summary>
    int slotId;

    /// <summary>
    /// Stays Active however far production is; only the StateChanged call in OnFinishProduction
    /// reports the end.
    /// </summary>
    public override QuestConditionState GetCurrentState(QuestConditionProgress? progress) => QuestConditionState.Active;
    public override bool IsCompatibleWithProgress(QuestConditionProgress? progress) => progress is QuestConditionProgressProduce;

    public override QuestConditionProgress CreateProgressInstance(EQuestType questType) =>
        new QuestConditionProgressProduce(QuestConditionState.Active);

    protected override void InitHandlers()
    {
        Free();
        QuestHelperButton.OnClickHelperButton += OnOrder;
    }

    public override void Free() => QuestHelperButton.OnClickHelperButton -= OnOrder;

    void OnOrder(QuestHelperButton button, BuildingProgress building, QuestProgress quest,
        QuestCondition condition, QuestConditionProgress? progress)
    {
        // The button's event reaches each subscribed condition, so clicks that belong to another
        // quest are dropped first.
        if (condition.GetQuestType() != GetQuestType()) return;
        if (The.buildingSetup.GetRecipe(recipeId) is not { } recipe)
        {
            Logger.e(LogPrefixKind.CityBuilder, "Unknown recipe " + recipeId);
            return;
        }
        if (!recipe.FitsRequirements(1))
        {
            BuildingInfoPopup.ShowPopupWithKey(building.buildingKind, "NotEnoughResourcesToProduce");
            return;
        }
        // Null means that no production was added, so the method leaves before goods are taken or
        // the button is marked.
        if (building.AddQuestProductionProgress(recipe, GetQuestType(), GetIndex()) == null) return;
        recipe.Consume(1);
        slotId = building.slotId;
        button.MarkAsDone();
    }

    /// <summary>The building is done.</summary>
    public void OnFinishProduction()
    {
        if (The.buildingSetup.GetRecipe(recipeId) is not { } recipe) return;
        // The goods come before the state change and the popup last, so a missing slot costs only
        // the message, not the product or the progress.
        recipe.Produce(1);
        StateChanged(QuestConditionState.Finished);
        if (The.buildingManager.GetSlot(slotId) is { } slot)
            BuildingInfoPopup.ShowPopupWithText(slot.buildingKind,
                $"{CitybuilderInterface.GetText("ProductionDone")}\n{recipe.GetProductionDescription(", ")}");
    }

    public override string? Validate() => The.buildingSetup.GetRecipe(recipeId) == null ? "Unknown recipe " + recipeId : null;

    public override bool CanBeSolvedInBuilding(QuestConditionProgress? progress, BuildingProgress building) =>
        The.buildingSetup.GetBuildingConfig(building.buildingKind)?.CanProduceRecipe(building.level, recipeId) ?? false;

    public override string? GetDescription(QuestConditionProgress? progress)
    {
        if (The.buildingSetup.GetRecipe(recipeId) is not { } recipe) return null;
        string? needs = recipe.GetRequirementDescription(", "), gives = recipe.GetProductionDescription(", ");
        // A recipe without needs shows only what it gives; otherwise both lists stand around the
        // arrow.
        return string.IsNullOrEmpty(needs) ? gives : $"{needs} => {gives}";
    }

    public override string? GetDescriptionShort(QuestConditionProgress? progress) =>
        The.buildingSetup.GetRecipe(recipeId)?.GetProductionDescription(", ");

    public override string ToString() => $"Produce[{recipeId}]";
}
