using System.Numerics;

namespace Mirelglow;

/// <summary>Carries the object to its goal along a rounded arc, as collected things fly to their counters.</summary>
public sealed class TweenRoundedFly : Tween<Vector3>
{
    const float Radius = 300;

    /// <summary>Moves in the world instead of below the parent.</summary>
    public bool absolute;
    public float pow = 1;
    /// <summary>Which way the arc swings out, and how far.</summary>
    public float side = 1;
    public float animDirection = 1;

    public static TweenRoundedFly Begin(SceneObject target, float duration, Vector3 position, bool absolute)
    {
        var tween = FindOrAdd<TweenRoundedFly>(target);
        tween.absolute = absolute;
        Begin<TweenRoundedFly>(target, duration);
        tween.to = position;
        tween.animDirection = target.LocalPosition.Y < position.Y ? -1 : 1;
        tween.ApplyEndIfInstant();
        if (duration <= 0) tween.Enabled = false;
        return tween;
    }

    public override Vector3 Value
    {
        get => absolute ? Owner.Position : Owner.LocalPosition;
        set
        {
            if (absolute) Owner.Position = value;
            else Owner.LocalPosition = value;
        }
    }

    protected override void OnUpdate(float factor, bool isFinished)
    {
        float r = absolute ? Radius * Owner.WorldScale.X : Radius, left = 1 - factor;
        var (sin, cos) = MathF.SinCos(left * MathF.PI - MathF.PI / 2);
        var arc = new Vector3(r * side * sin - r * side, r * animDirection * cos, 0);
        Value = left * (from + arc) + factor * (left * from + factor * to);
    }

    public void SetCurrentValueToStart() => Value = from;
    public void SetCurrentValueToEnd() => Value = to;
}
