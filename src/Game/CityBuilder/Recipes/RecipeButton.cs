namespace Mirelglow;

/// <summary>Offers a recipe in a building's popup.</summary>
public sealed class RecipeButton : Component
{
    public LabelWidget? uiLabelRequirements, uiLabelProduction, uiBuyLabel;
    /// <summary>Names the booster that it makes.</summary>
    public LabelWidget? uiName;
    /// <summary>Holds a <see cref="RecipeButtonIcon"/> for each requirement.</summary>
    public Grid? iconGrid;

    /// <summary>Marks what the player is short of, and takes no press while there is such a thing.</summary>
    public void ShowWhatFits(Recipe recipe)
    {
        UIUtils.SetEnabled(Get<Button>(), recipe.FitsRequirements(1));
        foreach (var (icon, need) in Owner.AllInChildren<RecipeButtonIcon>(inactiveToo: true).Zip(recipe.GetRequirements() ?? []))
            icon.MarkShort(!need.Fits(1));
    }
}

/// <summary>One requirement as a recipe's button shows it.</summary>
public sealed record RecipeIconAndAmountSet(string iconName, int count)
{
    public const string RubyIcon = "icon-ruby";
}
