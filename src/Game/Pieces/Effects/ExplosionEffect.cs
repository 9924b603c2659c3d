using System.Numerics;

namespace Mirelglow;

/// <summary>Grows along a curve and switches its object off at the end.</summary>
public sealed class ExplosionEffect : Component
{
    public float duration = 1;
    /// <summary>Size over time, both from 0 to 1.</summary>
    public AnimationCurve curve = AnimationCurve.Linear(0, 0, 1, 1);

    [NotStored] public float timeStarted;

    protected override void OnCreated() => timeStarted = (float)Clock.Scaled;

    protected override void OnFrame()
    {
        float t = ((float)Clock.Scaled - timeStarted) / duration, size = curve.Evaluate(t);
        Owner.LocalScale = new Vector3(size, size, 0);
        if (t >= 1) Owner.Active = false;
    }
}
