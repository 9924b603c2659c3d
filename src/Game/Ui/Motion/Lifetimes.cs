using System.Collections;

namespace Mirelglow;

/// <summary>Ends its object after so many scaled seconds.</summary>
public sealed class DestroyInTime : Component
{
    public float delay;

    protected override void OnSceneStart() => Destroy(Owner, delay);
}

/// <summary>Switches its object off so many scaled seconds after each activation.</summary>
public sealed class SetPassiveAfterTime : Component
{
    public float delay = 1;
    [NotStored] public bool timerInMotion;

    protected override void OnEnabled()
    {
        timerInMotion = true;
        StartRoutine(WaitRoutine());
    }

    IEnumerator WaitRoutine()
    {
        yield return Wait.For(delay);
        timerInMotion = false;
        Owner.Active = false;
    }
}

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
