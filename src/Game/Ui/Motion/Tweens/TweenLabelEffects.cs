namespace Mirelglow;

/// <summary>Fades the outline or shadow of the label on the same object.</summary>
public sealed class TweenLabelEffectAlpha : Tween<float>
{
    public TweenLabelEffectAlpha() => from = to = 1;

    public static TweenLabelEffectAlpha Begin(SceneObject target, float duration, float alpha) =>
        Begin<TweenLabelEffectAlpha>(target, duration, alpha);

    public override float Value
    {
        get => Get<LabelWidget>()?.EffectColor.A ?? 1;
        set
        {
            if (Get<LabelWidget>() is not { } label) return;
            label.EffectColor = label.EffectColor.WithAlpha(value);
            label.EffectColorBottom = label.EffectColorBottom.WithAlpha(value);
        }
    }

    protected override void OnUpdate(float factor, bool isFinished) => Value = Calc.Lerp(from, to, factor);
    public void SetCurrentValueToStart() => Value = from;
    public void SetCurrentValueToEnd() => Value = to;
}

/// <summary>Changes the colour of the outline or shadow of the label on the same object.</summary>
public sealed class TweenLabelEffectColor : Tween<Color>
{
    public TweenLabelEffectColor() => from = to = Color.White;

    public static TweenLabelEffectColor Begin(SceneObject target, float duration, Color color) =>
        Begin<TweenLabelEffectColor>(target, duration, color);

    public override Color Value
    {
        get => Get<LabelWidget>()?.EffectColor ?? Color.Black;
        set { if (Get<LabelWidget>() is { } label) label.EffectColor = value; }
    }

    protected override void OnUpdate(float factor, bool isFinished) => Value = Color.Lerp(from, to, factor);
    public void SetCurrentValueToStart() => Value = from;
    public void SetCurrentValueToEnd() => Value = to;
}
