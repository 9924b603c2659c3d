namespace Mirelglow;

/// <summary>The last step of a quest: something is brewed or cast. Its window ends the quest.</summary>
public sealed class QuestConditionEmpty : QuestConditionResourceGather
{
    readonly string recipe;

    /// <param name="recipe">Its id tells which window makes it: see <see cref="Recipe.IsPotion"/>.</param>
    public QuestConditionEmpty(int amount, string recipe, [TextKey] string? text, [TextKey] string? tipText, ActionProvider? action)
        : base(CollectibleKind.Condition, amount, text: text, tipText: tipText, action: action)
    {
        this.recipe = recipe;
        SetFinisher(true);
    }

    public string GetRecipe() => recipe;

    public override string? GetDescription(QuestConditionProgress? progress) => popText;
    public override string? GetImage(QuestCondition condition) => null;
    protected override string? LineImage => recipe == "" ? null : Recipe.IsPotion(recipe) ? "dock-potions" : "spell-book";
    public override string ToString() => popText ?? "";
}
