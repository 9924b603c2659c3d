namespace Mirelglow;

/// <summary>A quest of the shown map that ends when its recipe is brewed or cast.</summary>
public sealed record OpenRecipe(QuestConfig Quest, Recipe Recipe)
{
    public static IEnumerable<OpenRecipe> Potions => Find(Recipe.IsPotion);
    public static IEnumerable<OpenRecipe> Spells => Find(Recipe.IsSpell);

    /// <summary>The step of a quest that names its recipe.</summary>
    public static QuestConditionEmpty? FinisherOf(QuestConfig quest) =>
        quest.conditions.OfType<QuestConditionEmpty>().LastOrDefault(step => step.GetFinisher());

    static IEnumerable<OpenRecipe> Find(Predicate<string> isWanted)
    {
        foreach (var progress in The.questManager.GetAllQuestProgresses()?.Values.ToArray() ?? [])
        {
            // One that waits for its results has been paid for.
            if (progress?.GetConfig() is not { } quest || progress.IsDone() || !quest.GetLocation()
                || FinisherOf(quest) is not { } finisher)
                continue;
            if (!progress.IsFinishedCondition(Array.IndexOf(quest.conditions, finisher))
                && isWanted(finisher.GetRecipe()) && The.buildingSetup.GetRecipe(finisher.GetRecipe()) is { } recipe)
                yield return new OpenRecipe(quest, recipe);
        }
    }
}
