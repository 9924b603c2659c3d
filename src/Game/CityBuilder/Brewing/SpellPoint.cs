using System.Numerics;

namespace Mirelglow;

/// <summary>A point of a spell's figure. It lights up when the stroke comes near.</summary>
public sealed class SpellPoint : Component
{
    /// <summary>How near, in the figure's units.</summary>
    public float radius = 60;
    public SceneObject? light;

    public Vector2 Place => Owner.LocalPosition.AsVector2();

    public bool IsLit
    {
        get => light is { Active: true };
        set => light?.Active = value;
    }

    /// <summary>A quick hand leaves long steps, so the whole step counts and not only its ends.</summary>
    public bool IsTouched(Vector2 from, Vector2 to)
    {
        var step = to - from;
        float along = step == default ? 0 : Math.Clamp(Vector2.Dot(Place - from, step) / step.LengthSquared(), 0, 1);
        return Vector2.Distance(Place, from + step * along) <= radius;
    }
}
