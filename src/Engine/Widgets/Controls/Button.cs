namespace Glow;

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
