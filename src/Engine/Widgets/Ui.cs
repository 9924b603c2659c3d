using System.Numerics;

namespace Glow;

public enum ControlScheme { Mouse, Touch, Controller }

/// <summary>What the whole interface shares.</summary>
public static class Ui
{
    static UiLoop Loop => UiLoop.Current;

    /// <summary>The object that keys and controllers speak to; null clears it.</summary>
    public static SceneObject? Selected { get => Loop.Selected.Alive(); set => Loop.Select(value); }

    /// <summary>
    /// The click that is being told now has done what nobody wants twice, such as spending: neither who was clicked nor what comes to
    /// stand there hears the second half of a double click.
    /// </summary>
    public static void SettleClick() => Loop.Pointer.SettleClick();

    /// <summary>Some texts speak of clicks, others of taps.</summary>
    public static ControlScheme ControlScheme { get => Loop.ControlScheme; set => Loop.ControlScheme = value; }

    /// <summary>Raised by game code only, through <see cref="RaiseScreenResized"/>.</summary>
    public static event Action? ScreenResized { add => Loop.ScreenResized += value; remove => Loop.ScreenResized -= value; }
    public static void RaiseScreenResized()
    {
        WideForm.FitAll();
        Loop.ScreenResized?.Invoke();
    }

    /// <summary>Finds the text of a key for <see cref="Localize"/>; the game's text tables set it.</summary>
    public static Func<string, string> TextOf { get => Loop.TextOf; set => Loop.TextOf = value; }

    /// <summary>Bends the letters of labels with a deformation style; the game sets it.</summary>
    public static LabelDeformation? Deformation { get => Loop.Deformation; set => Loop.Deformation = value; }

    /// <summary>The object whose interface collider lies topmost under a point of the window (pixels from the bottom left).</summary>
    public static SceneObject? ObjectAt(Vector2 point) => Loop.ObjectAt(point);

    /// <summary>Lays out everything now instead of at the end of the frame.</summary>
    public static void Layout() => Loop.Layout();
}

/// <summary>
/// Four corners for each glyph, as in <see cref="GlyphDeformation"/>, with the label's style, its value and the printed text.
/// </summary>
public delegate void LabelDeformation(Span<Vector2> corners, Vector2 printSize, int style, float value, string text);
