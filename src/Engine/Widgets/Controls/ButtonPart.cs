namespace Glow;

public enum ButtonState { Normal = 0, Hover = 1, Pressed = 2, Disabled = 3 }

/// <summary>What a widget answers to the pointer with: a look for each state.</summary>
public abstract class ButtonPart : Component, IPressListener, IHoverListener
{
    bool hovered, pressed;

    public ButtonState State { get; private set; }

    void IPressListener.OnPress(bool down)
    {
        pressed = down;
        Follow();
    }

    void IHoverListener.OnHover(bool over)
    {
        hovered = over;
        Follow();
    }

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
