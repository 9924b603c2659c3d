using System.Numerics;

namespace Mirelglow;

/// <summary>Mirrors a picture again and again, in turn sideways and upwards, so that it flickers.</summary>
public sealed class EffectHV : Component
{
    /// <summary>Seconds between two turns.</summary>
    public float speed;
    public SceneObject? flipTransform;

    [NotStored] public float tempTime;
    [NotStored] public Vector3 localScale;
    /// <summary>0: the next turn is sideways.</summary>
    [NotStored] public int step;

    protected override void OnCreated()
    {
        tempTime = speed;
        if (flipTransform != null) localScale = flipTransform.LocalScale;
    }

    protected override void OnLateFrame()
    {
        tempTime -= (float)Clock.ScaledDelta;
        if (tempTime > 0) return;
        tempTime = speed;
        localScale *= step == 0 ? new Vector3(-1, 1, 1) : new Vector3(1, -1, 1);
        step = 1 - step;
        if (flipTransform != null) flipTransform.LocalScale = localScale;
    }
}
