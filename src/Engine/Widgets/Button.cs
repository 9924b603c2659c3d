namespace Glow;

public enum ButtonState { Normal = 0, Hover = 1, Pressed = 2, Disabled = 3 }

/// <summary>What a widget answers to the pointer with: a look for each state.</summary>
public abstract class ButtonPart : Component, IPressListener, IHoverListener
{
    bool hovered, pressed;

    public ButtonState State { get; private set; }

    void IPressListener.OnPress(bool down) { pressed = down; Follow(); }
    void IHoverListener.OnHover(bool over) { hovered = over; Follow(); }

    /// <summary>Takes the look of a state, whatever the pointer does, until it moves again.</summary>
    public void SetState(ButtonState state, bool instantly = false)
    {
        State = state;
        Show(state, instantly);
    }

    protected abstract void Show(ButtonState state, bool instantly);

    protected internal override void OnDisabled() => (hovered, pressed) = (false, false);

    void Follow()
    {
        if (State == ButtonState.Disabled) return;
        SetState(pressed ? ButtonState.Pressed : hovered ? ButtonState.Hover : ButtonState.Normal);
    }
}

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

/// <summary>The whole button: tint, pictures for each state, and what a click does.</summary>
public class Button : ButtonColor, IClickListener
{
    /// <summary>Sprite names; an empty one shows the normal picture, and that is the target's own unless set.</summary>
    [SpriteRef] public string NormalSprite = "", HoverSprite = "", PressedSprite = "", DisabledSprite = "";
    public Sprite? NormalSprite2D, HoverSprite2D, PressedSprite2D, DisabledSprite2D;

    /// <summary>What a click does.</summary>
    public HandlerList OnClick = new();

    /// <summary>The button whose click runs now; game code may set it.</summary>
    public static Button? Current { get => Host.Current.State<Senders>().Button; set => Host.Current.State<Senders>().Button = value; }

    [Stored] bool startsDisabled;
    bool created;

    /// <summary>A disabled button also loses its collider: presses go to what lies behind.</summary>
    public bool IsEnabled
    {
        get => created
            ? Enabled && State != ButtonState.Disabled && Owner.Get<SceneCollider>().Alive() is not { Enabled: false }
            : !startsDisabled;
        set
        {
            startsDisabled = !value;
            if (!created) return;
            foreach (var component in Owner.Components)
                if (component is SceneCollider collider) collider.Enabled = value;
            SetState(value ? ButtonState.Normal : ButtonState.Disabled, true);
        }
    }

    void IClickListener.OnClick()
    {
        if (State == ButtonState.Disabled) return;
        var before = Current;
        Current = this;
        OnClick.Raise(this);
        Current = before;
    }

    protected internal override void OnCreated()
    {
        created = true;
        RememberNormal();
        if (startsDisabled) IsEnabled = false;
    }

    protected override void Show(ButtonState state, bool instantly)
    {
        RememberNormal();
        if (TargetObject.Get<SpriteWidget>().Alive() is { } widget && NormalSprite != "")
            widget.SpriteName = SpriteOf(state) is { Length: > 0 } name ? name : NormalSprite;
        if (TargetObject.Get<Sprite2DWidget>().Alive() is { } widget2D && NormalSprite2D != null)
            widget2D.Sprite = Sprite2DOf(state) ?? NormalSprite2D;
        base.Show(state, instantly);
    }

    string SpriteOf(ButtonState state) => state switch
    {
        ButtonState.Hover => HoverSprite,
        ButtonState.Pressed => PressedSprite,
        ButtonState.Disabled => DisabledSprite,
        _ => NormalSprite,
    };

    Sprite? Sprite2DOf(ButtonState state) => state switch
    {
        ButtonState.Hover => HoverSprite2D,
        ButtonState.Pressed => PressedSprite2D,
        ButtonState.Disabled => DisabledSprite2D,
        _ => NormalSprite2D,
    };

    void RememberNormal()
    {
        if (NormalSprite == "") NormalSprite = TargetObject.Get<SpriteWidget>()?.SpriteName ?? "";
        NormalSprite2D ??= TargetObject.Get<Sprite2DWidget>()?.Sprite;
    }
}

/// <summary>Changes the picture of one sprite by state and does nothing else.</summary>
public class ImageButton : ButtonPart
{
    public SpriteWidget? Target;
    [SpriteRef] public string NormalSprite = "", HoverSprite = "", PressedSprite = "", DisabledSprite = "";

    public bool IsEnabled
    {
        get => Owner.Get<SceneCollider>().Alive() is { Enabled: true };
        set
        {
            if (Owner.Get<SceneCollider>().Alive() is { } collider) collider.Enabled = value;
            SetState(value ? ButtonState.Normal : ButtonState.Disabled, true);
        }
    }

    protected override void Show(ButtonState state, bool instantly)
    {
        if (Target.Alive() is not { } widget) return;
        string name = state switch
        {
            ButtonState.Hover => HoverSprite,
            ButtonState.Pressed => PressedSprite,
            ButtonState.Disabled => DisabledSprite,
            _ => NormalSprite,
        };
        if (name == "") name = NormalSprite;
        if (name != "") widget.SpriteName = name;
    }
}

/// <summary>
/// Gives under the finger and springs back. The size that others give the object stays theirs: only a factor comes on top.
/// </summary>
public class ButtonScale : Component, IPressListener, IHoverListener
{
    public SceneObject? Target;
    public float HoverScale = 1, PressedScale = 0.94f;

    /// <summary>How far it swings past its size on the way back.</summary>
    public float Overshoot = 1.03f;
    public float DownSeconds = 0.06f, UpSeconds = 0.12f;

    System.Numerics.Vector3 rest, written;
    float factor = 1, from = 1, to = 1;
    double since;
    bool moving, hovered;

    void IPressListener.OnPress(bool down) => Go(down ? PressedScale : hovered ? HoverScale : 1);

    void IHoverListener.OnHover(bool over)
    {
        hovered = over;
        if (to != PressedScale && HoverScale != 1) Go(over ? HoverScale : 1);
    }

    void Go(float next)
    {
        if (next == to) return;
        (from, to, since, moving) = (factor, next, Clock.Real, true);
    }

    protected internal override void OnFrame()
    {
        if (!moving) return;
        bool down = to < from;
        float t = (float)((Clock.Real - since) / (down ? DownSeconds : UpSeconds));
        moving = t < 0.999f;
        if (!moving) factor = to;
        else if (down) factor = from + (to - from) * MathF.Sin(t * MathF.PI / 2);
        else
        {
            const float Peak = 0.55f;
            float top = Math.Max(to * Overshoot, from);
            factor = t < Peak ? from + (top - from) * MathF.Sin(t / Peak * MathF.PI / 2) : top + (to - top) * Easing.Apply(EaseMethod.EaseInOut, (t - Peak) / (1 - Peak));
        }
        Write();
    }

    protected internal override void OnDisabled()
    {
        if (factor == 1) return;
        (factor, from, to, moving) = (1, 1, 1, false);
        Write();
    }

    void Write()
    {
        var target = Target.Alive() ?? Owner;
        var now = target.LocalScale;
        if (now != written) rest = now;
        written = rest * factor;
        target.LocalScale = written;
    }
}

/// <summary>The widgets whose handlers run now.</summary>
sealed class Senders
{
    public Button? Button { get; set; }
    public Toggle? Toggle { get; set; }
    public ProgressBar? Bar { get; set; }
}
