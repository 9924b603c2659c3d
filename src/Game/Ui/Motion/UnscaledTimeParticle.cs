using System.Collections;

namespace Mirelglow;

/// <summary>Particles that go on while the game stands still.</summary>
public sealed class UnscaledTimeParticle : Component
{
    const double Standstill = 0.01;
    bool wasSimulated;

    protected override void OnFrame()
    {
        if (Get<ParticleEffect>() is not { } particles) return;
        if (Clock.Scale < Standstill)
        {
            particles.Advance((float)Clock.RealDelta);
            wasSimulated = true;
        }
        else if (wasSimulated)
        {
            particles.Play();
            particles.Emitting = true;
            wasSimulated = false;
        }
    }
}
