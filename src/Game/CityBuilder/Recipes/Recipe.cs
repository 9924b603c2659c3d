namespace Mirelglow;

public enum RecipeType { None = 0, Magic = 1, Potion = 2 }

/// <summary>Makes something out of something.</summary>
public sealed class Recipe
{
    readonly EQuestType quest;
    readonly RecipeType recipeType;
    readonly string id;
    readonly int productionTime;
    readonly Resource[] requirements, productions;

    /// <param name="productionTime">Seconds; 0 for what is made at once.</param>
    public Recipe(string id, int productionTime, Resource[]? requirements, Resource[]? productions,
        EQuestType quest = EQuestType.None, RecipeType recipeType = RecipeType.None)
    {
        this.id = id;
        this.productionTime = productionTime;
        this.requirements = requirements ?? [];
        this.productions = productions ?? [];
        this.quest = quest;
        this.recipeType = recipeType;
        ValidateSelf();
    }

    public void ValidateSelf()
    {
        Check(requirements, "requirement");
        Check(productions, "production");

        void Check(Resource[] resources, string role)
        {
            for (int i = 0; i < resources.Length; i++)
                if (resources[i] == null) Logger.e(LogPrefixKind.CityBuilder, $"Recipe {id} {role} №{i} is null");
        }
    }

    /// <summary>By its id: potions are brewed in the cauldron, and spells cast out of the bag.</summary>
    public static bool IsPotion(string id) => id.Contains("Potion", StringComparison.Ordinal);

    /// <inheritdoc cref="IsPotion"/>
    public static bool IsSpell(string id) => id.Contains("Magic", StringComparison.Ordinal);

    public string GetId() => id;
    public int GetProductionTime() => productionTime;
    public EQuestType GetQuest() => quest;
    public RecipeType GetRecipeType() => recipeType;

    /// <summary>None when it needs nothing.</summary>
    public Resource[]? GetRequirements() => requirements is [] ? null : requirements;

    /// <summary>None when it gives nothing, as potions and spells, whose effect is the story's.</summary>
    public Resource[]? GetProductions() => productions is [] ? null : productions;

    /// <summary>The player has enough for so many times.</summary>
    public bool FitsRequirements(float times) => Array.TrueForAll(requirements, requirement => requirement.Fits(times));

    /// <summary>False only for one of this recipe's own requirements that the player is short of.</summary>
    public bool FitsRequirement(Resource resource) => !requirements.Contains(resource) || resource.Fits(1);

    /// <summary>The player already holds so many times the products. It does not say whether there is room for them.</summary>
    public bool ValidProductions(float times) => Array.TrueForAll(productions, production => production.Fits(times));

    /// <summary>Something would come of each product, and the player has room for it.</summary>
    public bool CanBeGiven(float times) => Array.TrueForAll(productions, production => production.CanBeGiven(times));

    /// <summary>Takes without asking <see cref="FitsRequirements"/>. No save holds only a part of the price.</summary>
    public void Consume(float times)
    {
        foreach (var requirement in requirements) requirement.Consume(times);
    }

    public void Produce(float times)
    {
        foreach (var production in productions) production.Produce(times);
    }

    /// <summary>None when it needs nothing.</summary>
    public string? GetRequirementDescription(string delimiter) => Describe(requirements, delimiter);
    public string? GetProductionDescription(string delimiter) => Describe(productions, delimiter);

    static string? Describe(Resource[] resources, string delimiter) => resources is [] ? null
        : string.Concat(resources.Select((resource, i) => resource.GetDescription() is not { } text ? ""
            : i == 0 ? text : delimiter + text));

    public List<RecipeIconAndAmountSet> GetRequirementIconsAmountSet() =>
        [.. requirements.Select(requirement => new RecipeIconAndAmountSet(requirement.GetIconName(), requirement.GetCount()))];

    /// <summary>Its price shows a ruby, as all does that has no icon of its own.</summary>
    public bool IsRubyRecipe() => Array.Exists(requirements, requirement => requirement.GetIconName() == RecipeIconAndAmountSet.RubyIcon);

    public override string ToString() => $"Recipe[{id},{productionTime}, ({List(requirements)}) => ({List(productions)})]";

    static string List(Resource[] resources) => resources is [] ? "null" : string.Join<Resource>(", ", resources);
}
