namespace Glow;

public static class Keys
{
    static KeyState State => Host.Current.Keys;

    /// <summary>True only when each modifier's state equals its argument.</summary>
    public static bool WentDown(Key key, bool control = false, bool alt = false, bool shift = false) =>
        State.WentDown(key) && State.Control == control && State.Alt == alt && State.Shift == shift;

    public static bool IsDown(Key key) => State.IsDown(key);
    public static bool WentUp(Key key) => State.WentUp(key);

    /// <summary>Any key or pointer button went down.</summary>
    public static bool AnyWentDown => State.AnyWentDown;

    /// <summary>The back key went down and nobody has used it yet in this frame.</summary>
    public static bool Back => State.Back;

    /// <summary>Later readers of this frame see no back key. Whoever acts on it or swallows it calls this.</summary>
    public static void UseBack() => State.UseBack();
}

public enum Key
{
    None,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Escape, Return, Tab, Space, Backspace, Insert, Delete, Home, End, PageUp, PageDown,
    Left, Right, Up, Down,
    Minus, Equal, LeftBracket, RightBracket, Backslash, Semicolon, Quote, Comma, Period, Slash, Backquote,
    Pad0, Pad1, Pad2, Pad3, Pad4, Pad5, Pad6, Pad7, Pad8, Pad9, PadPlus, PadMinus, PadMultiply, PadDivide, PadEnter, PadPeriod,
    LeftControl, RightControl, LeftShift, RightShift, LeftAlt, RightAlt,
}

/// <summary>One run's keys. The window and tests report changes; the next frame reads them.</summary>
public sealed class KeyState
{
    public bool Control => IsDown(Key.LeftControl) || IsDown(Key.RightControl);
    public bool Alt => IsDown(Key.LeftAlt) || IsDown(Key.RightAlt);
    public bool Shift => IsDown(Key.LeftShift) || IsDown(Key.RightShift);
    public bool AnyWentDown => throw new NotImplementedException();
    public bool Back => throw new NotImplementedException();

    /// <summary>A focused text input takes letters, Return, Delete and arrows away from the game.</summary>
    public ITextTarget? TextTarget { get; set; }

    public bool IsDown(Key key) => throw new NotImplementedException();
    public bool WentDown(Key key) => throw new NotImplementedException();
    public bool WentUp(Key key) => throw new NotImplementedException();
    public void UseBack() => throw new NotImplementedException();

    public void Report(Key key, bool down) => throw new NotImplementedException();
    public void ReportText(string text) => throw new NotImplementedException();
}

/// <summary>The text input that has the focus.</summary>
public interface ITextTarget
{
    void Enter(string text);
    void Press(Key key, bool control, bool shift);
}
