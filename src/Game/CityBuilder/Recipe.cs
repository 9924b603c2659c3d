namespace Mirelglow;

/// <summary>Makes something out of something.</summary>
/// <param name="productionTime">Seconds; 0 for what is made at once.</param>
public sealed class Recipe(string id, int productionTime, Resource[] requirements, Resource[] productions)
{
    public string GetId() => id;
    public int GetProductionTime() => productionTime;

    /// <summary>The player has enough for so many times.</summary>
    public bool FitsRequirements(float times) => Array.TrueForAll(requirements, requirement => requirement.Fits(times));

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

    static string? Describe(Resource[] resources, string delimiter) =>
        resources.Length == 0 ? null : string.Join(delimiter, resources.Select(resource => resource.GetDescription()).Where(text => text != null));
}
