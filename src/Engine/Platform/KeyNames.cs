using SDL;
using static SDL.SDL_Keycode;

namespace Glow;

/// <summary>The window library's names for keys in the engine's.</summary>
static class KeyNames
{
    public static KeyModifiers Read(SDL_Keymod mod)
    {
        var held = KeyModifiers.None;
        if ((mod & SDL_Keymod.SDL_KMOD_CTRL) != 0) held |= KeyModifiers.Control;
        if ((mod & (SDL_Keymod.SDL_KMOD_ALT | SDL_Keymod.SDL_KMOD_MODE)) != 0) held |= KeyModifiers.Alt;
        if ((mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0) held |= KeyModifiers.Shift;
        return held;
    }

    public static Key Read(SDL_Keycode key) => key switch
    {
        >= SDLK_A and <= SDLK_Z => Key.A + (byte)(key - SDLK_A),
        >= SDLK_0 and <= SDLK_9 => Key.D0 + (byte)(key - SDLK_0),
        >= SDLK_F1 and <= SDLK_F12 => Key.F1 + (byte)(key - SDLK_F1),
        >= SDLK_KP_1 and <= SDLK_KP_9 => Key.Pad1 + (byte)(key - SDLK_KP_1),
        SDLK_KP_0 => Key.Pad0,
        SDLK_ESCAPE => Key.Escape,
        SDLK_RETURN or SDLK_KP_ENTER => Key.Return,
        SDLK_SPACE => Key.Space,
        SDLK_TAB => Key.Tab,
        SDLK_SCROLLLOCK => Key.ScrollLock,
        SDLK_BACKSPACE => Key.Backspace,
        SDLK_DELETE => Key.Delete,
        SDLK_INSERT => Key.Insert,
        SDLK_HOME => Key.Home,
        SDLK_END => Key.End,
        SDLK_PAGEUP => Key.PageUp,
        SDLK_PAGEDOWN => Key.PageDown,
        SDLK_LEFT => Key.Left,
        SDLK_RIGHT => Key.Right,
        SDLK_UP => Key.Up,
        SDLK_DOWN => Key.Down,
        SDLK_MINUS => Key.Minus,
        SDLK_EQUALS => Key.Equals,
        SDLK_COMMA => Key.Comma,
        SDLK_PERIOD => Key.Period,
        SDLK_SLASH => Key.Slash,
        SDLK_BACKSLASH => Key.Backslash,
        SDLK_SEMICOLON => Key.Semicolon,
        SDLK_APOSTROPHE => Key.Apostrophe,
        SDLK_GRAVE => Key.Grave,
        SDLK_LEFTBRACKET => Key.LeftBracket,
        SDLK_RIGHTBRACKET => Key.RightBracket,
        SDLK_KP_PLUS => Key.PadPlus,
        SDLK_KP_MINUS => Key.PadMinus,
        SDLK_KP_MULTIPLY => Key.PadMultiply,
        SDLK_KP_DIVIDE => Key.PadDivide,
        SDLK_KP_PERIOD => Key.PadPeriod,
        SDLK_LCTRL => Key.LeftControl,
        SDLK_RCTRL => Key.RightControl,
        SDLK_LSHIFT => Key.LeftShift,
        SDLK_RSHIFT => Key.RightShift,
        SDLK_LALT => Key.LeftAlt,
        SDLK_RALT or SDLK_MODE => Key.RightAlt,
        _ => Key.None,
    };
}
