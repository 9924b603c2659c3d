namespace Glow;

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
