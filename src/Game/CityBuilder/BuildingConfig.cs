namespace Mirelglow;

/// <summary>What the game knows of a building.</summary>
public sealed class BuildingConfig
{
    /// <param name="level">1 for the first; none out of range.</param>
    public List<Resource>? GetConstructionRequirements(int level) => null;

    /// <summary>Whether a building of that level makes it when a quest asks.</summary>
    public bool CanProduceRecipe(int level, string recipeId) => false;
}
