namespace Glow;

/// <summary>A plain rectangle: covers, lines, carets.</summary>
public sealed class ColorWidget : Widget
{
    protected internal override object? DrawKey => Texture.White;
    protected internal override void Draw(Canvas2D canvas, float alpha) => canvas.Fill(LocalRect, Color.WithAlpha(alpha));
}
