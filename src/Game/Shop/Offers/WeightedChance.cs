namespace Mirelglow;

/// <summary>Something that a <see cref="WeightedChance{T}"/> may pick.</summary>
/// <param name="offset">It is left out until so many picks have been made.</param>
/// <param name="interval">So many picks it rests after its turn.</param>
/// <param name="limit">How often it may be picked; below 1 without end.</param>
public sealed class WeightedChanceParam<T>(T value, float weight, int offset = 0, int interval = 0, int limit = 0)
{
    public readonly T value = value;
    public readonly float weight = weight;
    /// <summary>Its stretch on the line of all weights.</summary>
    public float from, to;
    public int timesSelected;
    /// <summary>The number of the pick that last chose it; 0 for never.</summary>
    public int previousSelection;

    public bool IsEligible(int generation) =>
        generation >= offset && (limit < 1 || timesSelected < limit)
            && (previousSelection == 0 || generation >= previousSelection + interval);
}

/// <summary>Picks one of several things, the heavier ones more often.</summary>
/// <param name="defaultValue">The answer when nothing can be picked.</param>
public sealed class WeightedChance<T>(T? defaultValue = default)
{
    readonly List<WeightedChanceParam<T>> chances = [];
    List<WeightedChanceParam<T>> activeChances = [];
    float sum;
    /// <summary>How many picks have been made.</summary>
    int generation;

    public void Add(T value, float weight, int offset = 0, int interval = 0, int limit = 0)
    {
        chances.Add(new(value, weight, offset, interval, limit));
        Recalculate();
    }

    public void Recalculate()
    {
        activeChances = chances.FindAll(entry => entry.IsEligible(generation));
        sum = 0;
        foreach (var entry in activeChances) (entry.from, entry.to) = (sum, sum += entry.weight);
    }

    public T? GetValue()
    {
        generation++;
        float draw = Rng.Rules.Range(0, sum);
        // A draw of the very end of the line belongs to the last stretch.
        var picked = activeChances.FindLast(entry => entry.weight > 0 && entry.from <= draw);
        if (picked == null) Log.Warning("Poor item generator config - Weighted chance returned default value: " + defaultValue);
        else (picked.timesSelected, picked.previousSelection) = (picked.timesSelected + 1, generation);
        Recalculate();
        return picked == null ? defaultValue : picked.value;
    }

    public override string ToString() => string.Concat(chances.Select(entry => " chances: " + entry.weight))
        + " activeChances: " + string.Concat(activeChances.Select(entry => " activeChances: " + entry.weight));
}
