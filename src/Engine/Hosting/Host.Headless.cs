using System.Numerics;
using SkiaSharp;

namespace Glow;

/// <summary>How a test drives the game.</summary>
public sealed partial class Host
{
    /// <summary>A host without window, sound device or network. The store lives in memory.</summary>
    /// <param name="utc">Such as "2031-05-04 09:00".</param>
    public static Host Headless(string? scene = null, int seed = 0, string utc = "2031-05-04 09:00", (int Width, int Height)? size = null) =>
        throw new NotImplementedException();

    public HostInput Input => throw new NotImplementedException();

    /// <summary>Runs so many steps of 1/60 s.</summary>
    public void Run(int frames = 1) => throw new NotImplementedException();

    /// <summary>Runs until the condition holds, and fails after so many steps.</summary>
    public void Until(Func<bool> condition, int frames = 600) => throw new NotImplementedException();

    public void Resize(int width, int height) => throw new NotImplementedException();
    public void Pause(bool paused) => throw new NotImplementedException();
    public void SetUtc(DateTime utc) => throw new NotImplementedException();

    /// <summary>Draws the present frame to a picture.</summary>
    public SKBitmap Draw() => throw new NotImplementedException();
}

/// <summary>A player's hands: all goes the way of real input.</summary>
public sealed class HostInput
{
    /// <summary>Presses and releases the middle of an object or component. Fails, naming what lies in front, when it is covered.</summary>
    public void Tap(Entity target) => throw new NotImplementedException();
    public void Tap(float x, float y) => throw new NotImplementedException();
    public void Drag(Entity from, Entity to, int frames = 6) => throw new NotImplementedException();
    public void Drag(Vector2 from, Vector2 to, int frames = 6) => throw new NotImplementedException();
    public void Press(float x, float y) => throw new NotImplementedException();
    public void Move(float x, float y) => throw new NotImplementedException();
    public void Release() => throw new NotImplementedException();
    public void Wheel(float amount) => throw new NotImplementedException();
    public void Key(Key key, bool control = false, bool alt = false, bool shift = false) => throw new NotImplementedException();
    public void Text(string text) => throw new NotImplementedException();
    public void Back() => Key(Glow.Key.Escape);
}
