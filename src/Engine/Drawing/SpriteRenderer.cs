namespace Glow;

/// <summary>A flat picture in the scene.</summary>
public sealed class SpriteRenderer : Renderer
{
    public Sprite? Sprite;
    public bool FlipX, FlipY;

    public override Bounds Bounds => throw new NotImplementedException();
    protected internal override void Draw(Canvas2D canvas, int part) => throw new NotImplementedException();
}
