/*
 * Sets a label's effect offset by turning shadowOffset through rotationAngle and scaling it by
 * distance. Creation and each frame run UpdateDistance before UpdateRotate: the first may set
 * angle and distance from the pointer, then a live transformListener replaces the angle.
 */
using System.Numerics;

namespace Mirelglow;

/// <summary>Turns a label's shadow with the pointer or with another object.</summary>
public sealed class UIShadowRotation : Component
{
    const float DegreesToRadians = 0.017453292f;

    public Vector2 shadowOffset;
    /// <summary>Degrees.</summary>
    public float rotationAngle;
    public float distance = 1;
    /// <summary>The pointer moves the shadow.</summary>
    public bool distanceUpdate;
    public LabelWidget? label;
    public SceneObject? transformListener;

    protected override void OnCreated()
    {
        UpdateDistance();
        UpdateRotate(forced: true);
    }

    protected override void OnFrame()
    {
        UpdateDistance();
        UpdateRotate(forced: false);
    }

    public void UpdateDistance()
    {
        if (!distanceUpdate) return;
        Vector2 size = new(Screen.Width, Screen.Height), away = (Pointer.Position - size / 2) / size;
        distance = 2 * away.Length();
        // The angle between the pointer's direction and the (1, 1) diagonal, from 0 to 180: at the
        // middle of the right edge it is 45, with distance 1. A centred pointer has no direction
        // to normalize, and the clamp keeps rounding errors out of Acos.
        rotationAngle = away == Vector2.Zero
            ? 0
            : MathF.Acos(Math.Clamp(Vector2.Dot(Vector2.Normalize(away), Vector2.Normalize(Vector2.One)), -1, 1)) / DegreesToRadians;
    }

    public void UpdateRotate(bool forced)
    {
        if (transformListener.Alive() is { } listener) rotationAngle = listener.LocalAngles.Z;
        rotationAngle %= 360;
        // With neither source the shadow is set only when forced, as on creation.
        if (transformListener != null || forced || distanceUpdate) RotateShadow(rotationAngle);
    }

    public void RotateShadow(float angle) => label?.EffectDistance = Rotate(shadowOffset, angle) * distance;

    /// <summary>Counter-clockwise.</summary>
    public static Vector2 Rotate(Vector2 v, float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * DegreesToRadians);
        return new(v.X * cos - v.Y * sin, v.X * sin + v.Y * cos);
    }
}
