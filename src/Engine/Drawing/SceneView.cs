using System.Numerics;
using SkiaSharp;

namespace Glow;

/// <summary>All cameras and renderers of the running host, and the picture that they make.</summary>
public sealed class SceneView
{
    public static SceneView Current => Host.Current.State<SceneView>();

    /// <summary>The window in drawable pixels; the host sets it before each frame.</summary>
    public Vector2 ScreenSize { get; set; } = new(720, 1280);

    /// <summary>Step 10 of a frame: particles and trails.</summary>
    public void Step() => throw new NotImplementedException();

    /// <summary>Step 13: tells renderers' objects that they came into view or left it.</summary>
    public void UpdateSeen() => throw new NotImplementedException();

    /// <summary>Step 14: all cameras in order. Works on OpenGL and on memory alike, and changes nothing in the game.</summary>
    public void Draw(SKCanvas canvas, int width, int height) => throw new NotImplementedException();
}
