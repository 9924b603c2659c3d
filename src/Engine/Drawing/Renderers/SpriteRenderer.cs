namespace Glow;

/// <summary>A flat picture in the scene.</summary>
public sealed class SpriteRenderer : Renderer
{
    public Sprite? Sprite;
    public bool FlipX, FlipY;

    public override Bounds Bounds
    {
        get
        {
            var area = Sprite == null ? default : Area(Sprite);
            return Bounds.Between(new(area.X, area.Y, 0), new(area.Right, area.Top, 0)).Transformed(Owner.WorldMatrix);
        }
    }

    protected internal override void Draw(Canvas2D canvas, int part)
    {
        if (Sprite is not { } sprite) return;
        if (SharedMaterial == null && !FlipX && !FlipY)                // as nearly all are
        {
            canvas.Quad(sprite.Texture, sprite.LocalRect, sprite.Area, Color);
            return;
        }
        var (tint, blend) = Look();
        Rect area = Area(sprite), pixels = Scrolled(sprite.Area, sprite.Texture);
        if (FlipX) pixels = new(pixels.Right, pixels.Y, -pixels.Width, pixels.Height);
        if (FlipY) pixels = new(pixels.X, pixels.Top, pixels.Width, -pixels.Height);
        canvas.Quad(sprite.Texture, area, pixels, tint, blend);
    }

    // A flipped picture turns over at its pivot.
    Rect Area(Sprite sprite)
    {
        var area = sprite.LocalRect;
        return !FlipX && !FlipY ? area : new(FlipX ? -area.Right : area.X, FlipY ? -area.Top : area.Y, area.Width, area.Height);
    }
}
