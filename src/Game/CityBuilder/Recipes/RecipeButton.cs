namespace Mirelglow;

/// <summary>Offers a recipe in a building's popup.</summary>
public sealed class RecipeButton : Component
{
    public LabelWidget? uiLabelRequirements, uiLabelProduction, uiBuyLabel;
    /// <summary>Holds a <see cref="RecipeButtonIcon"/> for each requirement.</summary>
    public Grid? iconGrid;
}

public sealed class RecipeButtonIcon : Component
{
    public SpriteWidget? icon;
    public LabelWidget? countLabel;
}

/// <summary>One requirement as a recipe's button shows it.</summary>
public sealed record RecipeIconAndAmountSet(string iconName, int count)
{
    public const string RubyIcon = "icon-ruby";
}
