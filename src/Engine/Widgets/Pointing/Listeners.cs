using System.Numerics;

namespace Glow;

// A component on an object with an interface collider hears of the pointer only through these interfaces: a method
// that merely has the right name gets nothing, or a click bound in a list would run twice.

public interface IPressListener
{
    void OnPress(bool down);
}

/// <summary>Pressed and released on the same object, without a scroll in between.</summary>
public interface IClickListener
{
    void OnClick();
}

public interface IHoverListener
{
    void OnHover(bool over);
}

/// <summary>Whoever hears of drags keeps them: a scroll view around the object does not scroll then.</summary>
public interface IDragListener
{
    void OnDragStart() { }

    /// <param name="delta">Pixels since the last call, y upward.</param>
    void OnDrag(Vector2 delta);
    void OnDragEnd() { }
}

/// <summary>Another object was dragged and let go over this one.</summary>
public interface IDropListener
{
    void OnDrop(SceneObject dropped);
}

/// <summary>The pointer has rested on the object for a moment, or has left it again.</summary>
public interface ITooltipListener
{
    void OnTooltip(bool show);
}

public interface IWheelListener
{
    void OnWheel(float amount);
}

/// <summary>Became or ceased to be <see cref="Ui.Selected"/>.</summary>
public interface ISelectListener
{
    void OnSelect(bool selected);
}

/// <summary>Hands an object's pointer events to code elsewhere.</summary>
public sealed class PointerListener
    : Component, IPressListener, IClickListener, IHoverListener, IDragListener, IDropListener, ITooltipListener
{
    public event Action<bool>? Pressed;
    public event Action? Clicked;
    public event Action<bool>? Hovered;
    public event Action? DragStarted;
    public event Action<Vector2>? Dragged;
    public event Action? DragEnded;
    public event Action<SceneObject>? Dropped;
    public event Action<bool>? Tooltip;

    /// <summary>The object's listener; it gets one when it has none.</summary>
    public static PointerListener On(SceneObject target) => target.GetOrAdd<PointerListener>();

    void IPressListener.OnPress(bool down) => Pressed?.Invoke(down);
    void IClickListener.OnClick() => Clicked?.Invoke();
    void IHoverListener.OnHover(bool over) => Hovered?.Invoke(over);
    void IDragListener.OnDragStart() => DragStarted?.Invoke();
    void IDragListener.OnDrag(Vector2 delta) => Dragged?.Invoke(delta);
    void IDragListener.OnDragEnd() => DragEnded?.Invoke();
    void IDropListener.OnDrop(SceneObject dropped) => Dropped?.Invoke(dropped);
    void ITooltipListener.OnTooltip(bool show) => Tooltip?.Invoke(show);

    /// <summary>Without a subscriber to drags the scroll view around gets them.</summary>
    internal bool WantsDrag => DragStarted != null || Dragged != null || DragEnded != null;
}
