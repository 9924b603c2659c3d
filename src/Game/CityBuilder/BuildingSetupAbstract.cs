/*
 * Gives the answers of an empty table: no config for a kind, and a logged error with null for a
 * recipe id.
 */
namespace Mirelglow;

/// <summary>A table of buildings.</summary>
public abstract class BuildingSetupAbstract
{
    public virtual BuildingConfig? GetBuildingConfig(BuildingKind kind) => null;

    public Recipe? GetRecipe(string? id)
    {
        Logger.e(LogPrefixKind.CityBuilder, "Unknown recipe " + id);
        return null;
    }
}
