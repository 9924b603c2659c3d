/*
 * Switches buttons on and off, shows their states and swaps their pictures. SetEnabled and
 * SetState work on the components of one object, while the picture setters also look up the tree
 * through ButtonOf for a button whose target is that object. Such a button gets the new picture
 * for all four states, or its next change of state would bring the old one back.
 */
namespace Mirelglow;

// Buttons and their pictures.
public static partial class UIUtils
{
    public static void SetEnabled(Button? button, bool enabled)
    {
        if (button != null) SetEnabled(button.Owner, enabled);
        else Log.Warning("No UIButton found for setting:" + enabled);
    }

    /// <summary>Everything on the object that takes presses, and how it looks.</summary>
    public static void SetEnabled(SceneObject target, bool enabled)
    {
        foreach (var slider in target.GetAll<Slider>())
            if (slider.Thumb != null) slider.Thumb.Active = enabled;
        foreach (var button in target.GetAll<ImageButton>())
        {
            button.IsEnabled = enabled;
            if (button.Target == null) Log.Warning("Image button with no target:" + button.Name);
        }
        foreach (var button in target.GetAll<Button>())
        {
            button.IsEnabled = enabled;
            // Takes the colour of the new state but keeps the widget's present alpha, so a faded
            // button stays faded.
            if (button.Target.Alive()?.Get<Widget>() is { } tinted)
                tinted.Color = button.ColorOf(enabled ? ButtonState.Normal : ButtonState.Disabled).WithAlpha(tinted.Alpha);
        }
        if (enabled)
        {
            foreach (var part in target.GetAll<ButtonColor>())
            {
                if (part.Target.Alive() is not { } tinted) continue;
                // Removed before the colour is set, so that a tween under way does not go on
                // changing it.
                Destroy(tinted.Get<TweenColor>());
                if (tinted.Get<Widget>() is { } widget) widget.Color = part.DefaultColor.WithAlpha(widget.Alpha);
            }
        }
        foreach (var collider in target.GetAll<SceneCollider>()) collider.Enabled = enabled;
    }

    /// <summary>Shows a state of the button without anybody pressing it.</summary>
    public static void SetState(SceneObject target, KitButtonState state)
    {
        if (!Enum.IsDefined(state)) throw new ArgumentOutOfRangeException(nameof(state), state, "A button has no such state.");
        // The cast goes by number, so KitButtonState and ButtonState must keep matching values.
        foreach (var part in target.GetAll<ButtonPart>())
            if (part is ImageButton or Button) part.SetState((ButtonState)state, instantly: true);
    }

    /// <summary>An empty name hides the sprite. A button that changes the sprite by state keeps the new picture.</summary>
    public static void SetSpriteName(SceneObject target, string? name)
    {
        if (target.Get<SpriteWidget>() is not { } sprite) return;
        target.Active = !string.IsNullOrEmpty(name);
        // A hidden sprite keeps its former name, and its button the former pictures.
        if (!target.Active) return;
        sprite.SpriteName = name!;
        if (ButtonOf(target) is { } button) button.NormalSprite = button.HoverSprite = button.PressedSprite = button.DisabledSprite = name!;
    }

    /// <summary>The size of its picture, but no wider than this.</summary>
    public static void TakeNaturalSize(SpriteWidget sprite, int maxWidth)
    {
        sprite.TakeNaturalSize();
        // The right side is worked out before either size is set, so the height uses the old
        // width: 200 by 100 with a limit of 50 becomes 50 by 25.
        if (sprite.Width > maxWidth) (sprite.Width, sprite.Height) = (maxWidth, sprite.Height * maxWidth / sprite.Width);
    }

    public static void SetSprite2D(Sprite2DWidget? widget, Sprite? sprite, Button? button = null)
    {
        if (widget == null) return;
        widget.Owner.Active = sprite != null;
        if (sprite == null) return;
        widget.Sprite = sprite;
        // A live button from the caller comes first, but it is changed only if its target is this
        // widget's object.
        button = button.Alive() ?? ButtonOf(widget.Owner);
        if (button != null && TargetOf(button) == widget.Owner)
            button.NormalSprite2D = button.HoverSprite2D = button.PressedSprite2D = button.DisabledSprite2D = sprite;
    }

    /// <summary>The button that changes this object's picture.</summary>
    static Button? ButtonOf(SceneObject target) =>
        target.InParents<Button>(inactiveToo: true) is { } button && TargetOf(button) == target ? button : null;

    /// <summary>
    /// A button without a live target counts as changing its own object.
    /// </summary>
    static SceneObject TargetOf(Button button) => button.Target.Alive() ?? button.Owner;

    /// <summary>
    /// With an atlas only that atlas is asked; without one the name is tried as an asset to load.
    /// </summary>
    public static bool SpriteExists(SpriteWidget? sprite, string name) =>
        sprite != null && (sprite.Atlas != null ? sprite.Atlas.Has(name) : Assets.Load<Sprite>(name) != null);
}
