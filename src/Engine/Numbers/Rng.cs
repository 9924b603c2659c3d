namespace Glow;

/// <summary>Two seeded generators, so that a changed picture never changes a seeded game.</summary>
public static class Rng
{
    /// <summary>Every draw that can change play or a reward.</summary>
    public static RandomSource Rules => Host.Current.Rules;

    /// <summary>Angles, shakes, particles, sounds.</summary>
    public static RandomSource Effects => Host.Current.Effects;
}
