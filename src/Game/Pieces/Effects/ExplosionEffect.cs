using System.Numerics;

namespace Mirelglow;

/// <summary>Takes its object's size from a curve, and switches the object off at the end.</summary>
public sealed class ExplosionEffect : Component
{
    /// <summary>In seconds.</summary>
    public float duration = 1;
    /// <summary>The scale over the duration, from 0 to 1.</summary>
    public AnimationCurve curve = AnimationCurve.Linear(0, 1, 1, 1);

    double timeStarted;

    protected override void OnCreated() => timeStarted = Clock.Scaled;

    protected override void OnFrame()
    {
        float part = (float)(Clock.Scaled - timeStarted) / duration, scale = curve.Evaluate(part);
        Owner.LocalScale = new Vector3(scale, scale, 1);
        if (part >= 1) Owner.Active = false;
    }
}
