using System.Numerics;

namespace Glow;

/// <summary>A tween between two values of one property.</summary>
public abstract class Tween<T> : Tween where T : struct
{
    public T from, to;

    public abstract T Value { get; set; }

    /// <summary>From the present value to this one.</summary>
    protected static TTween Begin<TTween>(SceneObject target, float duration, T end, bool keepHandlers = false)
        where TTween : Tween<T>, new()
    {
        var tween = Begin<TTween>(target, duration, keepHandlers);
        tween.to = end;
        tween.ApplyEndIfInstant();
        return tween;
    }

    public override void SetStartToCurrentValue() => from = Value;
    public override void SetEndToCurrentValue() => to = Value;
}

public class TweenPosition : Tween<Vector3>
{
    /// <summary>Moves in the world instead of below the parent.</summary>
    public bool world;

    /// <param name="keepHandlers">Who waits for the end of the running motion waits for this one's.</param>
    public static TweenPosition Begin(SceneObject target, float duration, Vector3 place, bool world = false, bool keepHandlers = false)
    {
        FindOrAdd<TweenPosition>(target).world = world;
        return Begin<TweenPosition>(target, duration, place, keepHandlers);
    }

    public override Vector3 Value
    {
        get => world ? Owner.Position : Owner.LocalPosition;
        set { if (world) Owner.Position = value; else Owner.LocalPosition = value; }
    }

    protected override void OnUpdate(float factor, bool isFinished) => Value = Vector3.Lerp(from, to, factor);
}

public class TweenScale : Tween<Vector3>
{
    public TweenScale() => from = to = Vector3.One;

    public static TweenScale Begin(SceneObject target, float duration, Vector3 scale) => Begin<TweenScale>(target, duration, scale);

    public override Vector3 Value { get => Owner.LocalScale; set => Owner.LocalScale = value; }
    protected override void OnUpdate(float factor, bool isFinished) => Value = Vector3.Lerp(from, to, factor);
}

/// <summary>Turns by pitch, yaw and roll in degrees.</summary>
public class TweenRotation : Tween<Vector3>
{
    public static TweenRotation Begin(SceneObject target, float duration, Vector3 angles) =>
        Begin<TweenRotation>(target, duration, angles);

    public override Vector3 Value { get => Owner.LocalAngles; set => Owner.LocalAngles = value; }
    protected override void OnUpdate(float factor, bool isFinished) => Value = Vector3.Lerp(from, to, factor);
}

/// <summary>Fades the object's panel, else its widget, else its renderer.</summary>
public class TweenAlpha : Tween<float>
{
    public TweenAlpha() => from = to = 1;

    public static TweenAlpha Begin(SceneObject target, float duration, float alpha) => Begin<TweenAlpha>(target, duration, alpha);

    public override float Value { get => Tint.AlphaOf(Owner); set => Tint.SetAlpha(Owner, value); }
    protected override void OnUpdate(float factor, bool isFinished) => Value = Calc.Lerp(from, to, factor);
}

public class TweenColor : Tween<Color>
{
    /// <summary>Leaves the alpha to others, such as a fade that runs at the same time.</summary>
    public bool KeepAlpha;

    public TweenColor() => from = to = Color.White;

    public static TweenColor Begin(SceneObject target, float duration, Color color)
    {
        FindOrAdd<TweenColor>(target).KeepAlpha = false;
        return Begin<TweenColor>(target, duration, color);
    }

    public override Color Value
    {
        get => Tint.ColorOf(Owner);
        set => Tint.SetColor(Owner, KeepAlpha ? value.WithAlpha(Value.A) : value);
    }

    protected override void OnUpdate(float factor, bool isFinished) => Value = Color.Lerp(from, to, factor);
}

/// <summary>The width of the object's widget.</summary>
public class TweenWidth : Tween<int>
{
    public TweenWidth() => from = to = 100;

    public static TweenWidth Begin(SceneObject target, float duration, int width) => Begin<TweenWidth>(target, duration, width);

    public override int Value { get => Owner.Get<Widget>()?.Width ?? 0; set => Owner.Get<Widget>()?.Width = value; }
    protected override void OnUpdate(float factor, bool isFinished) => Value = (int)MathF.Round(from + (to - from) * factor);
}

/// <summary>The fill amount of the object's filled picture; other targets override <see cref="Tween{T}.Value"/>.</summary>
public class TweenFill : Tween<float>
{
    public TweenFill() => from = to = 1;

    public override float Value
    {
        get => Owner.Get<PictureWidget>()?.FillAmount ?? 0;
        set => Owner.Get<PictureWidget>()?.FillAmount = value;
    }

    protected override void OnUpdate(float factor, bool isFinished) => Value = Calc.Lerp(from, to, factor);
}
