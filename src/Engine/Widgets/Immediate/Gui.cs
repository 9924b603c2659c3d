using System.Numerics;

namespace Glow;

/// <summary>What the pointer does on a surface. Places count like those of the controls round it.</summary>
/// <param name="Start">Where the press began, in the frame in which it did.</param>
/// <param name="IsHeld">Also when the pointer has left the surface since.</param>
public readonly record struct GuiTouch(Vector2 Point, Vector2 Start, bool HasBegun, bool IsHeld, bool IsHovering, bool IsRightButton);

/// <summary>
/// Controls that exist only by being called, inside <see cref="Component.OnImmediateGui"/>. Places are pixels from the
/// top left, y downward. They lie over everything and take presses first.
/// </summary>
public static class Gui
{
    static GuiPass Pass => Host.Current.State<GuiPass>();

    /// <summary>Controls called while it is false are pale and take no press. True again in every pass.</summary>
    public static bool Enabled { get => Pass.Enabled; set => Pass.Enabled = value; }

    /// <summary>All places are multiplied with this. 1 again in every pass.</summary>
    public static float Scale { get => Pass.Scale; set => Pass.Scale = value; }

    public static void Label(Rect place, string text, GuiStyle style) => Pass.Show(place, text, style);

    /// <summary>In the window's top left corner, below all others without a place.</summary>
    public static void Label(string text, GuiStyle style) => Pass.Show(Pass.NextLine(text, style), text, style);

    public static void Box(Rect place, GuiStyle style) => Pass.Show(place, "", style);

    /// <param name="quarterTurns">Against the clock.</param>
    public static void Picture(Rect place, Sprite sprite, Color? tint = null, int quarterTurns = 0) =>
        Pass.Picture(place, sprite, tint ?? Color.White, quarterTurns);

    /// <summary>Takes presses, drags and the wheel, and shows nothing.</summary>
    public static GuiTouch Surface(Rect place) => Pass.Surface(place);

    /// <summary>True in the frame in which it was clicked.</summary>
    public static bool Button(Rect place, string text, GuiStyle style) => Pass.Button(place, text, style);

    /// <summary>Takes clicks and shows nothing.</summary>
    public static bool InvisibleButton(Rect place) => Pass.Button(place, "", null);

    /// <summary>Answers the text as the player has changed it.</summary>
    /// <param name="isReplaced">What is typed first takes the place of all the text.</param>
    public static string TextField(Rect place, string text, int maxLength, GuiStyle style, bool isReplaced = false) =>
        Pass.TextField(place, text, maxLength, style, isReplaced);

    /// <summary>The player types into the control that is called next, or into the one that was just called.</summary>
    public static bool IsNextFocused => Pass.IsNextFocused;
    public static bool IsLastFocused => Pass.IsLastFocused;
    public static bool IsTyping => Pass.IsTyping;
    public static void EndTyping() => Pass.EndTyping();

    /// <summary>The player types into the text field that is called next.</summary>
    public static void FocusNextField() => Pass.FocusNextField();

    /// <summary>Return has ended the typing, in this frame.</summary>
    public static bool IsSubmitted => Pass.IsSubmitted;

    /// <summary>
    /// The click that was just told has changed what stands under the pointer: nobody hears the second half of a double click. As
    /// <see cref="Ui.SettleClick"/>, for these controls.
    /// </summary>
    public static void SettleClick() => Pass.SettleClick();

    /// <summary>
    /// Until <see cref="EndScroll"/> places count from the top left of <paramref name="content"/>, and what leaves the view
    /// is cut. Answers the position after the player's wheel.
    /// </summary>
    public static Vector2 BeginScroll(Rect view, Vector2 position, Rect content) => Pass.BeginScroll(view, position, content);
    public static void EndScroll() => Pass.EndGroup();
}
