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

/// <summary>One run's keys. Constant during a frame.</summary>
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
}

/// <summary>The text input that has the focus.</summary>
public interface ITextTarget
{
    /// <summary>Typed and composed text and the keys that a text input uses, repeated ones too.</summary>
    void Take(in InputEvent input);
}
