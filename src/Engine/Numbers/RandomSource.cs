namespace Glow;

public sealed class RandomSource(int seed)
{
    Random random = new(seed);

    public void Seed(int seed) => random = new Random(seed);

    /// <summary>Min included, max excluded; equal bounds give that bound, a smaller max counts the other way.</summary>
    public int Range(int min, int max) =>
        min == max ? min : max > min ? random.Next(min, max) : min - random.Next(0, min - max);

    public float Range(float min, float max) => min + (max - min) * random.NextSingle();
}
