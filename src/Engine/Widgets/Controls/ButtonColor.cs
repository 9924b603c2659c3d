namespace Glow;

/// <summary>Tints a widget by the button's state.</summary>
public class ButtonColor : ButtonPart
{
    /// <summary>What is tinted; the button's own object when none is set.</summary>
    public SceneObject? Target;
    public Color DefaultColor = Color.White, HoverColor = Color.White;
    public Color PressedColor = new(0.9f, 0.88f, 0.94f), DisabledColor = new(0.8f, 0.78f, 0.84f);
    public float FadeSeconds = 0.1f;

    protected SceneObject TargetObject => Target.Alive() ?? Owner;

    public Color ColorOf(ButtonState state) => state switch
    {
        ButtonState.Hover => HoverColor,
        ButtonState.Pressed => PressedColor,
        ButtonState.Disabled => DisabledColor,
        _ => DefaultColor,
    };

    protected override void Show(ButtonState state, bool instantly)
    {
        // The alpha belongs to whoever fades the button.
        var target = TargetObject;
        var color = ColorOf(state).WithAlpha(Tint.AlphaOf(target));
        if (Tint.ColorOf(target) == color && target.Get<TweenColor>().Alive() is not { Enabled: true }) return;
        TweenColor.Begin(target, instantly ? 0 : FadeSeconds, color).KeepAlpha = true;
    }
}
