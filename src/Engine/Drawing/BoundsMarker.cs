using System.Numerics;

namespace Glow;

/// <summary>Draws nothing: its object hears of coming into view and leaving it, as if a picture of this size stood there.</summary>
public sealed class BoundsMarker : Renderer
{
    public Vector3 Center, Size = Vector3.One;

    public override Bounds Bounds => new Bounds(Center, Size).Transformed(Owner.WorldMatrix);
    protected internal override void Collect(DrawList list) { }
    protected internal override void Draw(Canvas2D canvas, int part) { }
}
