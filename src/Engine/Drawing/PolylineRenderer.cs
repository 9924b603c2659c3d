using System.Numerics;

namespace Glow;

/// <summary>A line through points, with round corners and ends.</summary>
public sealed class PolylineRenderer : Renderer
{
    public List<Vector3> Points = [];
    public float StartWidth = 0.1f, EndWidth = 0.1f;
    /// <summary>Multiply with the renderer's colour.</summary>
    public Color StartColor = Color.White, EndColor = Color.White;
    /// <summary>The points are world places, not the object's own.</summary>
    public bool WorldSpace;
    public bool Closed;

    public override Bounds Bounds => throw new NotImplementedException();
    protected internal override void Draw(Canvas2D canvas, int part) => throw new NotImplementedException();
}
