using System.Numerics;

namespace Glow;

/// <summary>What a control shows: a text or a picture.</summary>
public readonly record struct GuiCaption(string Text, Sprite? Picture = null)
{
    public static implicit operator GuiCaption(string text) => new(text);
    public static implicit operator GuiCaption(Sprite? picture) => new("", picture);
}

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

    public static GuiSkin Skin { get => Pass.Skin; set => Pass.Skin = value; }

    /// <summary>Controls called while it is false are pale and take no press. True again in every pass.</summary>
    public static bool Enabled { get => Pass.Enabled; set => Pass.Enabled = value; }

    /// <summary>All places are multiplied with this. 1 again in every pass.</summary>
    public static float Scale { get => Pass.Scale; set => Pass.Scale = value; }

    /// <summary>Which mouse button clicked the control that has just answered true: 0 left, 1 right.</summary>
    public static int ClickedButton => Pass.ClickedButton;

    public static void Label(Rect place, string text, GuiStyle? style = null) => Pass.Show(place, text, style ?? Skin.Label);
    public static void Box(Rect place, string text = "", GuiStyle? style = null) => Pass.Show(place, text, style ?? Skin.Box);

    /// <param name="quarterTurns">Against the clock.</param>
    public static void Picture(Rect place, Sprite sprite, Color? tint = null, int quarterTurns = 0) =>
        Pass.Picture(place, sprite, tint ?? Color.White, quarterTurns);

    /// <summary>Takes presses, drags and the wheel, and shows nothing.</summary>
    public static GuiTouch Surface(Rect place) => Pass.Surface(place);

    /// <summary>True in the frame in which it was clicked.</summary>
    public static bool Button(Rect place, GuiCaption caption, GuiStyle? style = null) =>
        Pass.Button(place, caption.Text, style ?? Skin.Button, caption.Picture);

    /// <summary>Takes clicks and shows nothing.</summary>
    public static bool InvisibleButton(Rect place) => Pass.Button(place, "", null);

    public static bool Toggle(Rect place, bool value, string text, GuiStyle? style = null) =>
        Pass.Toggle(place, value, text, style ?? Skin.Toggle);

    /// <summary>Answers the text as the player has changed it.</summary>
    /// <param name="isReplaced">What is typed first takes the place of all the text.</param>
    public static string TextField(Rect place, string text, int maxLength = 0, GuiStyle? style = null, bool isReplaced = false) =>
        Pass.TextField(place, text, maxLength, style ?? Skin.TextField, isReplaced);

    /// <summary>The player types into the control that is called next, or into the one that was just called.</summary>
    public static bool IsNextFocused => Pass.IsNextFocused;
    public static bool IsLastFocused => Pass.IsLastFocused;
    public static bool IsTyping => Pass.IsTyping;
    public static void EndTyping() => Pass.EndTyping();

    public static int Selection(Rect place, int selected, IReadOnlyList<string> texts, int perRow = 0) =>
        Selection(place, selected, [.. texts.Select(text => new GuiCaption(text))], perRow);

    /// <summary>Buttons in rows, one of them chosen. Answers the new choice.</summary>
    public static int Selection(Rect place, int selected, IReadOnlyList<GuiCaption> captions, int perRow = 0)
    {
        if (captions.Count == 0) return selected;
        if (perRow <= 0) perRow = captions.Count;
        int rows = (captions.Count + perRow - 1) / perRow;
        const float Gap = 4;
        for (int i = 0; i < captions.Count; i++)
            if (Button(Tile(place, i, perRow, rows, Gap), captions[i], i == selected ? Skin.Selected : null)) selected = i;
        return selected;
    }

    /// <summary>One of equal tiles that fill the place, row after row.</summary>
    public static Rect Tile(Rect place, int index, int columns, int rows, float gap)
    {
        Vector2 step = new((place.Width + gap) / columns, (place.Height + gap) / rows);
        return new(place.X + index % columns * step.X, place.Y + index / columns * step.Y, step.X - gap, step.Y - gap);
    }

    /// <summary>
    /// Until <see cref="EndScroll"/> places count from the top left of <paramref name="content"/>, and what leaves the view
    /// is cut. Answers the position after the player's wheel.
    /// </summary>
    public static Vector2 BeginScroll(Rect view, Vector2 position, Rect content) => Pass.BeginScroll(view, position, content);
    public static void EndScroll() => Pass.EndGroup();

    /// <summary>Controls without a place stand beside each other until <see cref="EndRow"/>.</summary>
    public static void BeginRow() => Pass.BeginLine(true);
    public static void EndRow() => Pass.EndLine();
    public static void Space(float pixels) => Pass.Next(new(pixels));

    public static void Label(string text, GuiStyle? style = null) => Label(Pass.Place(text, style ??= Skin.Label), text, style);

    public static bool Button(string text, GuiStyle? style = null, float width = 0, float height = 0) =>
        Button(Pass.Place(text, style ?? Skin.Button, width, height), text, style);

    public static bool Toggle(bool value, string text) => Toggle(Pass.Place(text, Skin.Toggle), value, text);

    public static string TextField(string text, int maxLength = 0, float width = 200) =>
        TextField(Pass.Place(text, Skin.TextField, width), text, maxLength);
}
