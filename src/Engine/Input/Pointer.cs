using System.Numerics;

namespace Glow;

/// <summary>The mouse or first finger. It shows every press, whoever got it.</summary>
public static class Pointer
{
    static PointerState State => Host.Current.Pointer;

    /// <summary>Pixels from the bottom left.</summary>
    public static Vector2 Position => State.Position;

    /// <summary>About 0.1 per notch.</summary>
    public static float Wheel => State.Wheel;

    public static bool IsDown(PointerButton button = PointerButton.Left) => State.IsDown(button);
    public static bool WentDown(PointerButton button = PointerButton.Left) => State.WentDown(button);
    public static bool WentUp(PointerButton button = PointerButton.Left) => State.WentUp(button);

    /// <summary>The left button as the first touch.</summary>
    public static TouchPhase Phase => State.Phase;

    /// <summary>An interface collider lies under the pointer.</summary>
    public static bool OverInterface => State.OverInterface;

    /// <summary>A distance in pixels of an ordinary display, for telling taps from drags.</summary>
    public static float Slop(float pixels) => pixels * Screen.Scale;
}

public enum TouchPhase { None, Began, Moved, Resting, Ended }

/// <summary>
/// Something that can take the pointer: immediate-mode controls first, then the interface, then the scene's colliders.
/// Exactly one target gets a press, and it keeps the drag and the release wherever the pointer goes.
/// </summary>
public interface IPointerLayer
{
    /// <summary>The topmost target under the point (pixels from the bottom left), or null to let the pointer through.</summary>
    object? TargetAt(Vector2 point);

    /// <summary>Once per frame in which it changes; null when the pointer is over none of this layer's targets.</summary>
    void Hover(object? target);
    void Press(object target, PointerButton button);

    /// <summary>Once per frame in which the pointer moved while its button was held.</summary>
    void Drag(object target, PointerButton button, Vector2 delta);

    /// <param name="over">What lies under the pointer now, of whatever layer: for clicks and drops.</param>
    void Release(object target, PointerButton button, object? over);
    void Wheel(object target, float amount);
}

/// <summary>One run's pointer. Constant during a frame.</summary>
public sealed class PointerState
{
    public Vector2 Position { get; private set; }
    public float Wheel { get; private set; }
    public TouchPhase Phase { get; private set; }
    public bool OverInterface => throw new NotImplementedException();

    /// <summary>Immediate-mode controls; asked first.</summary>
    public IPointerLayer? Immediate { get; set; }

    /// <summary>The widgets; asked before the scene.</summary>
    public IPointerLayer? Interface { get; set; }

    public bool IsDown(PointerButton button) => throw new NotImplementedException();
    public bool WentDown(PointerButton button) => throw new NotImplementedException();
    public bool WentUp(PointerButton button) => throw new NotImplementedException();
}
