/*
 * Turns a list of points into a ribbon that is rebuilt at each draw, so points and widths may
 * change between frames without any further call.
 */
using System.Numerics;

namespace Glow;

/// <summary>A line through points, with round ends.</summary>
public sealed class PolylineRenderer : Renderer
{
    readonly Ribbon ribbon = new();

    public List<Vector3> Points = [];
    public float StartWidth = 0.1f, EndWidth = 0.1f;

    /// <summary>Multiply with the renderer's colour.</summary>
    public Color StartColor = Color.White, EndColor = Color.White;

    /// <summary>The points are world places, not the object's own.</summary>
    public bool WorldSpace;
    public bool Closed;

    public override Bounds Bounds
    {
        get
        {
            if (Points.Count == 0) return new(Owner.Position, default);
            var bounds = Bounds.Between(Points[0], Points[0]);
            foreach (var point in Points) bounds.Encapsulate(point);
            // A line reaches half its width beyond its points: widths 0.1 and 0.3 give 0.15. Added
            // before the transform, it scales with the object.
            var margin = new Vector3(Math.Max(StartWidth, EndWidth) / 2);
            bounds = Bounds.Between(bounds.Min - margin, bounds.Max + margin);
            return WorldSpace ? bounds : bounds.Transformed(Owner.WorldMatrix);
        }
    }

    protected internal override void Draw(Canvas2D canvas, int part)
    {
        var (tint, blend) = Look();
        // The canvas arrives in the object's own space; world points would otherwise be moved by
        // it twice.
        if (WorldSpace) canvas.SetObject(Matrix4x4.Identity);
        ribbon.Clear();
        foreach (var point in Points) ribbon.Add(new(point.X, point.Y));
        ribbon.Draw(canvas, StartWidth, EndWidth, StartColor * tint, EndColor * tint, Closed, blend);
    }
}
