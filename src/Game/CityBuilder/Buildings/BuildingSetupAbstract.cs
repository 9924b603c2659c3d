/*
 * Keeps recipes by id and building configurations by kind in two private dictionaries. A derived
 * class fills them through InitRecipes and InitBuildings and sets the capacities; readers then use
 * the getters, which answer null for anything that was not registered. The static Recipe methods
 * build entries for such tables.
 */
namespace Mirelglow;

/// <summary>A table of buildings and recipes.</summary>
public abstract class BuildingSetupAbstract : CitybuilderVocabulary
{
    readonly Dictionary<string, Recipe> recipes = [];
    readonly Dictionary<BuildingKind, BuildingConfig> buildings = [];
    /// <summary>
    /// Both stay 0 until a derived class sets them.
    /// </summary>
    protected int resourceCapacityInitial, resourceCapacityPerWarehouse;

    public int GetResourceCapacityInitial() => resourceCapacityInitial;
    public int GetResourceCapacityPerWarehouse() => resourceCapacityPerWarehouse;

    /// <summary>A flat price. What the player pays goes by the time that is left.</summary>
    public abstract int GetRubiesForInstantConstruction(BuildingKind kind, int level);

    /// <summary>
    /// A kind without an entry gives null and no message, unlike an unknown recipe.
    /// </summary>
    public BuildingConfig? GetBuildingConfig(BuildingKind kind) => buildings.GetValueOrDefault(kind);

    /// <summary>
    /// A null id is treated like an unknown one: it is logged as an error and the caller gets null.
    /// </summary>
    public Recipe? GetRecipe(string? id)
    {
        if (id != null && recipes.TryGetValue(id, out var recipe)) return recipe;
        Logger.e(LogPrefixKind.CityBuilder, "Unknown recipe " + id);
        return null;
    }

    /// <summary>
    /// Can be called more than once to add recipes; for a repeated id the last one counts.
    /// </summary>
    public void InitRecipes(params Recipe[] added)
    {
        foreach (var recipe in added) recipes[recipe.GetId()] = recipe;
    }

    public void InitBuildings(params BuildingConfig[] added)
    {
        foreach (var config in added)
        {
            if (buildings.ContainsKey(config.buildingKind))
                Logger.e(LogPrefixKind.CityBuilder, "Replacing BuildingConfig " + config.buildingKind);
            // The new configuration wins even after the logged error.
            buildings[config.buildingKind] = config;
        }
    }

    public static Recipe Recipe(string id, int productionTime, Resource[]? requirements, Resource[]? productions) =>
        new(id, productionTime, requirements, productions);

    /// <summary>
    /// For a recipe tied to a quest: it has requirements but no time and no products.
    /// </summary>
    public static Recipe Recipe(RecipeType recipeType, EQuestType quest, Resource[]? requirements) =>
        new("", 0, requirements, null, quest, recipeType);

    public BuildingSetupAbstract Validate() => this;

    /// <summary>
    /// Only logs and changes nothing. A level without a production list counts as having no
    /// recipes. An unknown id is logged twice, first by GetRecipe and then here with the building
    /// that names it.
    /// </summary>
    public void ValidateBuilding(BuildingConfig config)
    {
        if (config.levels is []) Logger.e(LogPrefixKind.CityBuilder, "BuildingSetup: no levels for " + config.buildingKind);
        foreach (string id in config.levels.SelectMany(level => level.productions ?? []))
            if (GetRecipe(id) == null) Logger.e(LogPrefixKind.CityBuilder, $"BuildingSetup: unknown recipe {id} for {config.buildingKind}");
    }
}

public abstract class BuildingSetupCitybuilder : BuildingSetupAbstract;
