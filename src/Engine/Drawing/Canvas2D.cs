using System.Numerics;
using SkiaSharp;

namespace Glow;

public enum Blend { Normal, Additive, /** twice as bright, so that grey 0.5 is neutral */ Tinted }

/// <summary>
/// The one place through which everything is drawn. Quads and triangles of one texture and blend collect in kept
/// arrays and go out in one call, in the order in which they were given. Local y grows upward.
/// </summary>
public sealed partial class Canvas2D : IDisposable
{
    /// <summary>The picture's size in pixels.</summary>
    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>
    /// From local units to pixels, whose y grows downward. Setting it costs nothing: vertices are placed when they are
    /// added. Interface panels set it relative to their root, because world places near 5000 are exact only to a third of a pixel.
    /// </summary>
    public Matrix3x2 Transform { get; set; } = Matrix3x2.Identity;

    public void Begin(SKCanvas target, int width, int height) => throw new NotImplementedException();
    public void End() => throw new NotImplementedException();

    /// <summary>The sprite stretched over a local rectangle.</summary>
    public void Draw(Sprite sprite, in Rect area, Color color, Blend blend = Blend.Normal) => throw new NotImplementedException();

    /// <summary>The sprite with its borders kept at <paramref name="borderScale"/> times their size.</summary>
    public void DrawSliced(Sprite sprite, in Rect area, Color color, float borderScale = 1, bool fillCenter = true, Blend blend = Blend.Normal) =>
        throw new NotImplementedException();

    /// <summary>A plain rectangle.</summary>
    public void Fill(in Rect area, Color color, Blend blend = Blend.Normal) => throw new NotImplementedException();

    /// <param name="pixels">The part of the texture, from its top left.</param>
    public void Quad(Texture texture, in Rect area, in Rect pixels, Color color, Blend blend = Blend.Normal) => throw new NotImplementedException();

    /// <summary>Corners, texture points (pixels from the top left) and colours in the order bottom left, top left, top right, bottom right.</summary>
    public void Quad(Texture texture, ReadOnlySpan<Vector2> corners, ReadOnlySpan<Vector2> pixels, ReadOnlySpan<Color> colors, Blend blend = Blend.Normal) =>
        throw new NotImplementedException();

    /// <summary>Triangles with texture points in pixels from the top left.</summary>
    public void Triangles(Texture texture, ReadOnlySpan<Vector2> points, ReadOnlySpan<Vector2> pixels, ReadOnlySpan<Color> colors, ReadOnlySpan<int> triangles, Blend blend = Blend.Normal) =>
        throw new NotImplementedException();

    /// <summary>Cuts off what lies outside the local rectangle until <see cref="PopClip"/>.</summary>
    public void PushClip(in Rect area) => throw new NotImplementedException();
    public void PopClip() => throw new NotImplementedException();

    /// <summary>What follows is drawn aside and laid down as one picture by <see cref="PopLayer"/>: faded, or blurred by so many pixels.</summary>
    public void PushLayer(float alpha, float blur = 0) => throw new NotImplementedException();
    public void PopLayer() => throw new NotImplementedException();

    /// <summary>The canvas beneath, in pixels, with all that was added before already on it. For pictures that quads cannot draw.</summary>
    public SKCanvas Below() => throw new NotImplementedException();

    public void Dispose() { }
}
