namespace Mirelglow;

/// <summary>One set of particles for each colour, of which one is shown.</summary>
public sealed class CandyParticlesByColor : Component
{
    public List<CandyParticlesByColorKind> particles = [];

    public void SetColorKind(ColorKind color)
    {
        foreach (var entry in particles)
        {
            if (entry.particles == null) continue;
            entry.particles.Active = false;
            if (entry.colorKind != color) continue;
            entry.particles.Active = true;
            // It may have been shown before.
            entry.particles.Get<ParticleEffect>()?.Play();
        }
    }
}

[Data]
public sealed class CandyParticlesByColorKind
{
    public SceneObject? particles;
    public ColorKind colorKind;
}
