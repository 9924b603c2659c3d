using System.Numerics;

namespace Glow;

/// <summary>The mouse or first finger. It shows every press, whoever got it.</summary>
public static class Pointer
{
    static PointerState State => Host.Current.Pointer;

    /// <summary>Pixels from the bottom left. Inside a pointer hook, where the pointer was at that press or release.</summary>
    public static Vector2 Position => State.Position;

    /// <summary>The places that it has passed since the last frame. On a slow machine a whole stroke may lie between two.</summary>
    public static ReadOnlySpan<PointerStep> Track => State.Track;

    /// <summary>About 0.1 per notch.</summary>
    public static float Wheel => State.Wheel;

    public static bool IsDown(PointerButton button = PointerButton.Left) => State.IsDown(button);
    public static bool WentDown(PointerButton button = PointerButton.Left) => State.WentDown(button);
    /// <summary>Its player let go. A button that is held while the window loses the focus only ceases to be down.</summary>
    public static bool WentUp(PointerButton button = PointerButton.Left) => State.WentUp(button);

    /// <summary>The left button as the first touch.</summary>
    public static TouchPhase Phase => State.Phase;

    /// <summary>An interface collider lies under the pointer.</summary>
    public static bool OverInterface => State.OverInterface;

    /// <summary>A distance in pixels of an ordinary display, for telling taps from drags.</summary>
    public static float Slop(float pixels) => pixels * Screen.Scale;
}

/// <summary>A place on the pointer's track, and what the left button did there.</summary>
public readonly record struct PointerStep(Vector2 Position, bool IsDown, bool WentDown);

public enum TouchPhase { None, Began, Moved, Resting, Ended }
