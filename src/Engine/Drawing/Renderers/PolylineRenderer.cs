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
            var margin = new Vector3(Math.Max(StartWidth, EndWidth) / 2);
            bounds = Bounds.Between(bounds.Min - margin, bounds.Max + margin);
            return WorldSpace ? bounds : bounds.Transformed(Owner.WorldMatrix);
        }
    }

    protected internal override void Draw(Canvas2D canvas, int part)
    {
        var (tint, blend) = Look();
        if (WorldSpace) canvas.SetObject(Matrix4x4.Identity);
        ribbon.Clear();
        if (canvas.FlattenView() is { } view)
        {
            DrawInDepth(canvas, view, StartColor * tint, EndColor * tint, blend);
            return;
        }
        foreach (var point in Points) ribbon.Add(new(point.X, point.Y));
        ribbon.Draw(canvas, StartWidth, EndWidth, StartColor * tint, EndColor * tint, Closed, blend);
    }

    // The band faces the camera and thins with the distance. Where it passes behind the camera it falls into pieces.
    void DrawInDepth(Canvas2D canvas, Perspective view, Color start, Color end, Blend blend)
    {
        int segments = Closed ? Points.Count : Points.Count - 1;
        float length = 0, passed = 0, pieceStart = 0;
        for (int i = 0; i < segments; i++) length += Vector3.Distance(Points[i], Points[(i + 1) % Points.Count]);
        if (length <= 0) return;
        for (int i = 0; i < segments; i++)
        {
            Vector3 from = Points[i], to = Points[(i + 1) % Points.Count];
            float before = view.Clearance(from), after = view.Clearance(to), step = Vector3.Distance(from, to) / length;
            float enters = before < 0 ? before / (before - after) : 0, leaves = after < 0 ? before / (before - after) : 1;
            if (before >= 0 || after >= 0)
            {
                if (i == 0 || before < 0)
                {
                    pieceStart = passed + step * enters;
                    Add(Vector3.Lerp(from, to, enters));
                }
                Add(Vector3.Lerp(from, to, leaves));
                if (after < 0 || i == segments - 1) DrawPiece(pieceStart, passed + step * leaves);
            }
            passed += step;
        }

        void Add(Vector3 point)
        {
            var (pixel, scale) = view.Project(point);
            ribbon.Add(pixel, scale);
        }

        void DrawPiece(float from, float to)
        {
            ribbon.Draw(canvas, Calc.Lerp(StartWidth, EndWidth, from), Calc.Lerp(StartWidth, EndWidth, to),
                Color.Lerp(start, end, from), Color.Lerp(start, end, to), closed: false, blend);
            ribbon.Clear();
        }
    }
}
