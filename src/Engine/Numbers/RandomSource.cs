namespace Glow;

/// <summary>One stream of random numbers; the same seed gives the same stream on every machine.</summary>
public sealed class RandomSource(int seed)
{
    Random random = new(seed);

    public void Seed(int seed) => random = new Random(seed);

    /// <summary>Min included, max excluded; equal bounds give that bound, a smaller max counts the other way.</summary>
    public int Range(int min, int max) =>
        min == max ? min : max > min ? random.Next(min, max) : min - random.Next(0, min - max);

    /// <summary>Both ends are possible.</summary>
    public float Range(float min, float max) => min + (max - min) * (random.Next(0, (1 << 24) + 1) / (float)(1 << 24));
}
