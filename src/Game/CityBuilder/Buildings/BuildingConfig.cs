namespace Mirelglow;

public enum BuildingScenarioKind
{
    None = 0,
    Construct = 1,
    /// <summary>An obstacle: the work clears it away.</summary>
    Remove = 2,
}

/// <summary>One level of a building, and what it takes to reach it.</summary>
/// <param name="constructionTime">Seconds.</param>
/// <param name="productions">Recipes that it makes again and again.</param>
/// <param name="questProductions">Recipes that it makes when a quest asks.</param>
public sealed record BuildingLevelConfig(int constructionTime, Resource[] constructionRequirements,
    string[]? productions = null, string[]? questProductions = null);

/// <summary>What the game knows of a building. Levels count from 1; one that it lacks answers 0 or none.</summary>
public sealed class BuildingConfig(BuildingKind buildingKind, params BuildingLevelConfig[] levels)
{
    public readonly BuildingKind buildingKind = buildingKind;
    public readonly BuildingLevelConfig[] levels = levels;
    /// <summary>Otherwise a finished construction waits for a tap.</summary>
    public bool automaticConstruction { get; init; } = true;
    /// <summary>Otherwise a finished product waits for a tap.</summary>
    public bool automaticProduction { get; init; } = true;
    public BuildingScenarioKind scenario { get; init; } = BuildingScenarioKind.Construct;
    /// <summary>Once it stands with nothing to do, it goes on to its next level.</summary>
    public bool upgradesByItself { get; init; }
    /// <summary>What a tap on it does.</summary>
    public BuildingProcessor? buildingProcessor { get; set; }

    BuildingLevelConfig? Level(int level) => level >= 1 && level <= levels.Length ? levels[level - 1] : null;

    public int GetConstructionTime(int level) => Level(level)?.constructionTime ?? 0;
    public Resource[]? GetConstructionRequirements(int level) => Level(level)?.constructionRequirements;
    public string[]? GetProductions(int level) => Level(level)?.productions;

    /// <summary>Whether a building of that level makes it when a quest asks.</summary>
    public bool CanProduceRecipe(int level, string recipeId) => Level(level)?.questProductions?.Contains(recipeId) ?? false;

    public override string ToString() => $"BuildingConfig[{buildingKind}]";
}
