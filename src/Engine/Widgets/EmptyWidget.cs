namespace Glow;

/// <summary>Shows nothing, but has a place and a size: for colliders, anchors and room in lists.</summary>
public class EmptyWidget : Widget
{
    protected internal override void Draw(Canvas2D canvas, float alpha) { }
}
