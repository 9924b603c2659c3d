namespace Glow;

public enum InputKind : byte
{
    PointerMoved, ButtonDown, ButtonUp, Wheel,
    KeyDown, KeyUp, Text, Composition,
    Resized, FocusGained, FocusLost, Hidden, Shown, Quit,
}

public enum PointerButton : byte { Left, Right, Middle }

[Flags]
public enum KeyModifiers : byte { None = 0, Control = 1, Alt = 2, Shift = 4 }

/// <summary>One thing that the player or the system did. Only the fields of its kind are filled.</summary>
public readonly record struct InputEvent(InputKind Kind)
{
    /// <summary>Where the pointer is, in drawable pixels from the bottom left. Wheel: how far it turned, 0.1 a notch.</summary>
    public float X { get; init; }
    public float Y { get; init; }
    public PointerButton Button { get; init; }

    public Key Key { get; init; }
    public KeyModifiers Modifiers { get; init; }

    /// <summary>The key was held long enough to repeat: text inputs want this, the game does not.</summary>
    public bool IsRepeat { get; init; }

    /// <summary>Typed text, or the input method's unfinished text with the caret in it.</summary>
    public string? Text { get; init; }
    public int Caret { get; init; }

    public static InputEvent Move(float x, float y) => new(InputKind.PointerMoved) { X = x, Y = y };

    public static InputEvent Down(float x, float y, PointerButton button = PointerButton.Left) =>
        new(InputKind.ButtonDown) { X = x, Y = y, Button = button };

    public static InputEvent Up(float x, float y, PointerButton button = PointerButton.Left) =>
        new(InputKind.ButtonUp) { X = x, Y = y, Button = button };

    public static InputEvent KeyPress(Key key, KeyModifiers modifiers = KeyModifiers.None) =>
        new(InputKind.KeyDown) { Key = key, Modifiers = modifiers };

    public static InputEvent KeyRelease(Key key, KeyModifiers modifiers = KeyModifiers.None) =>
        new(InputKind.KeyUp) { Key = key, Modifiers = modifiers };
}
