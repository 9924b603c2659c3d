using System.Numerics;

namespace Glow;

public class TweenPosition : Tween
{
    public Vector3 from, to;

    /// <summary>Moves in the world instead of below the parent.</summary>
    public bool world;

    public static TweenPosition Begin(SceneObject target, float duration, Vector3 place, bool world = false)
    {
        var tween = FindOrAdd<TweenPosition>(target);
        tween.world = world;
        Begin<TweenPosition>(target, duration);
        tween.to = place;
        tween.ApplyEndIfInstant();
        return tween;
    }

    public Vector3 Value
    {
        get => world ? Owner.Position : Owner.LocalPosition;
        set { if (world) Owner.Position = value; else Owner.LocalPosition = value; }
    }

    protected override void OnUpdate(float factor, bool isFinished) => Value = from * (1 - factor) + to * factor;
    public override void SetStartToCurrentValue() => from = Value;
    public override void SetEndToCurrentValue() => to = Value;
}

public class TweenScale : Tween
{
    public Vector3 from = Vector3.One, to = Vector3.One;

    public static TweenScale Begin(SceneObject target, float duration, Vector3 scale)
    {
        var tween = Begin<TweenScale>(target, duration);
        tween.to = scale;
        tween.ApplyEndIfInstant();
        return tween;
    }

    protected override void OnUpdate(float factor, bool isFinished) => Owner.LocalScale = from * (1 - factor) + to * factor;
    public override void SetStartToCurrentValue() => from = Owner.LocalScale;
    public override void SetEndToCurrentValue() => to = Owner.LocalScale;
}

/// <summary>Turns by pitch, yaw and roll in degrees.</summary>
public class TweenRotation : Tween
{
    public Vector3 from, to;

    public static TweenRotation Begin(SceneObject target, float duration, Vector3 angles)
    {
        var tween = Begin<TweenRotation>(target, duration);
        tween.to = angles;
        tween.ApplyEndIfInstant();
        return tween;
    }

    protected override void OnUpdate(float factor, bool isFinished) => Owner.LocalAngles = from * (1 - factor) + to * factor;
    public override void SetStartToCurrentValue() => from = Owner.LocalAngles;
    public override void SetEndToCurrentValue() => to = Owner.LocalAngles;
}

/// <summary>Fades the object's panel, else its widget, else its renderer.</summary>
public class TweenAlpha : Tween
{
    public float from = 1, to = 1;

    public static TweenAlpha Begin(SceneObject target, float duration, float alpha)
    {
        var tween = Begin<TweenAlpha>(target, duration);
        tween.to = alpha;
        tween.ApplyEndIfInstant();
        return tween;
    }

    protected override void OnUpdate(float factor, bool isFinished) =>
        Tint.SetAlpha(Owner, Calc.Lerp(from, to, factor));

    public override void SetStartToCurrentValue() => from = Tint.AlphaOf(Owner);
    public override void SetEndToCurrentValue() => to = Tint.AlphaOf(Owner);
}

public class TweenColor : Tween
{
    public Color from = Color.White, to = Color.White;

    /// <summary>Leaves the alpha to others, such as a fade that runs at the same time.</summary>
    public bool KeepAlpha;

    public static TweenColor Begin(SceneObject target, float duration, Color color)
    {
        var tween = Begin<TweenColor>(target, duration);
        tween.KeepAlpha = false;
        tween.to = color;
        tween.ApplyEndIfInstant();
        return tween;
    }

    protected override void OnUpdate(float factor, bool isFinished)
    {
        var color = Color.Lerp(from, to, factor);
        Tint.SetColor(Owner, KeepAlpha ? color.WithAlpha(Tint.ColorOf(Owner).A) : color);
    }

    public override void SetStartToCurrentValue() => from = Tint.ColorOf(Owner);
    public override void SetEndToCurrentValue() => to = Tint.ColorOf(Owner);
}

/// <summary>The width of the object's widget.</summary>
public class TweenWidth : Tween
{
    public int from = 100, to = 100;

    public static TweenWidth Begin(SceneObject target, float duration, int width)
    {
        var tween = Begin<TweenWidth>(target, duration);
        tween.to = width;
        tween.ApplyEndIfInstant();
        return tween;
    }

    int Value { get => Owner.Get<Widget>()?.Width ?? 0; set => Owner.Get<Widget>()?.Width = value; }

    protected override void OnUpdate(float factor, bool isFinished) => Value = (int)MathF.Round(from + (to - from) * factor);
    public override void SetStartToCurrentValue() => from = Value;
    public override void SetEndToCurrentValue() => to = Value;
}

/// <summary>The fill amount of the object's filled picture; other targets override <see cref="Value"/>.</summary>
public class TweenFill : Tween
{
    public float from = 1, to = 1;

    protected virtual float Value
    {
        get => Owner.Get<PictureWidget>()?.FillAmount ?? 0;
        set { if (Owner.Get<PictureWidget>() is { } picture) picture.FillAmount = value; }
    }

    protected override void OnUpdate(float factor, bool isFinished) => Value = Calc.Lerp(from, to, factor);
    public override void SetStartToCurrentValue() => from = Value;
    public override void SetEndToCurrentValue() => to = Value;
}
