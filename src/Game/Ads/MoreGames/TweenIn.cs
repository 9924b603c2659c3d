using System.Numerics;

namespace Mirelglow;

public enum TweenDirection { None = 0, Left = 1, Right = 2, Up = 4, Down = 8 }

/// <summary>Lets a part of the list of games slide to its place and fade in, by real time.</summary>
public sealed class TweenIn : Component
{
    public bool FadeIn = true, DoOnEbable;
    public EaseMethod Easing = EaseMethod.EaseOut;
    /// <summary>Seconds for the way; the fade takes twice as long.</summary>
    public float Speed = 0.2f;
    public TweenDirection direction = TweenDirection.Up;
    /// <summary>How far from its place it begins.</summary>
    public float From;

    // Kept, or a start during the last slide would move the place.
    Vector3? place;

    protected override void OnEnabled()
    {
        if (DoOnEbable) Animate();
    }

    public void Animate()
    {
        place ??= Owner.LocalPosition;
        Owner.LocalPosition = place.Value + From * direction switch
        {
            TweenDirection.Left => -Vector3.UnitX,
            TweenDirection.Right => Vector3.UnitX,
            TweenDirection.Up => -Vector3.UnitY,
            TweenDirection.Down => Vector3.UnitY,
            _ => Vector3.Zero,
        };
        TweenPosition.Begin(Owner, Speed, place.Value).Method = Easing;
        if (!FadeIn) return;
        var fade = TweenAlpha.Begin(Owner, 2 * Speed, 1);
        (fade.from, fade.Method) = (0, Easing);
    }
}
