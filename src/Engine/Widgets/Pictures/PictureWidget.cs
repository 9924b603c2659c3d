using System.Numerics;

namespace Glow;

public enum PictureKind
{
    Simple = 0,

    /// <summary>The sprite's borders keep their size.</summary>
    Sliced = 1,
    Tiled = 2,
    Filled = 3,

    /// <summary>Borders keep their size, sides and centre repeat instead of stretching.</summary>
    Advanced = 4,
}

public enum FillDirection { Horizontal = 0, Vertical = 1, Radial90 = 2, Radial180 = 3, Radial360 = 4 }

[Flags]
public enum Flip { None = 0, Horizontal = 1, Vertical = 2, Both = 3 }

/// <summary>What all widgets that show a picture have in common.</summary>
public abstract class PictureWidget : Widget
{
    public PictureKind Kind;
    public FillDirection FillDirection;

    /// <summary>Fills from the right, from the top or counter-clockwise.</summary>
    public bool FillInverted;
    public Flip Flip;

    /// <summary>Its blend kind and tint act; null draws plainly.</summary>
    public Material? Material;

    [Stored] float fillAmount = 1;

    /// <summary>0 to 1, for the filled kind.</summary>
    public float FillAmount { get => fillAmount; set => fillAmount = Math.Clamp(value, 0, 1); }

    /// <summary>What is shown now, or null.</summary>
    protected abstract Sprite? Picture { get; }

    public override Vector2 NaturalSize => Picture?.Size ?? default;
    internal Vector4 SliceBorder => Picture?.Border ?? default;
    protected internal override object? DrawKey => Picture?.Texture;

    protected internal override void Draw(Canvas2D canvas, float alpha)
    {
        if (Picture is not { } sprite) return;
        var area = LocalRect;
        if (area.Width <= 0 || area.Height <= 0) return;
        var color = Color.WithAlpha(alpha);
        var blend = Blend.Normal;
        if (Material != null)
        {
            color *= Material.Color;
            if (Material.Kind == MaterialKind.Additive) blend = Blend.Additive;
            if (Material.Kind == MaterialKind.Tinted) (color, blend) = (color * Material.Tint, Blend.Tinted);
        }
        var unflipped = canvas.Transform;
        if (Flip != Flip.None)
            canvas.Transform = Matrix3x2.CreateScale((Flip & Flip.Horizontal) != 0 ? -1 : 1,
                (Flip & Flip.Vertical) != 0 ? -1 : 1, area.Center) * unflipped;
        switch (Kind)
        {
            case PictureKind.Sliced: canvas.DrawSliced(sprite, area, color, blend: blend); break;
            case PictureKind.Tiled: PicturePainter.Tile(canvas, sprite, area, Rect.Unit, sprite.Size, color, blend); break;
            case PictureKind.Advanced: PicturePainter.TileSliced(canvas, sprite, area, color, blend); break;
            case PictureKind.Filled:
                PicturePainter.Fill(canvas, sprite, area, color, blend, FillDirection, FillInverted, fillAmount);
                break;
            default: canvas.Draw(sprite, area, color, blend); break;
        }
        canvas.Transform = unflipped;
    }
}
