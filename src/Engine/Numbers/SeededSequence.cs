namespace Glow;

/// <summary>The one exact sequence that board tutorials are written for: they name the candies that will fall.</summary>
public sealed class SeededSequence(int seed)
{
    readonly Random random = new(seed);

    public int Next() => random.Next();

    /// <summary>Min included, max excluded. Equal bounds give that bound and use up nothing.</summary>
    public int Range(int min, int max) => min == max ? min : min + Next() % (max - min);
}
