using System.Numerics;

namespace Glow;

/// <summary>Text in the scene.</summary>
public sealed class TextMesh : Renderer
{
    readonly TextLayout layout = new();

    public string Text = "";
    public TextStyle Style = new();

    /// <summary>World units for a line of the style's size.</summary>
    public float CharacterSize = 1;

    /// <summary>The point of the text that stands on the object: 0,0 is the bottom left, 1,1 the top right.</summary>
    public Vector2 Anchor = new(0.5f);

    /// <summary>In world units, readable at once.</summary>
    public Vector2 Size => Printed.Size * UnitScale;

    public override Bounds Bounds
    {
        get
        {
            Vector2 size = Size, low = -size * Anchor;
            return Bounds.Between(new(low, 0), new(low + size, 0)).Transformed(Owner.WorldMatrix);
        }
    }

    protected internal override void Draw(Canvas2D canvas, int part)
    {
        var printed = Printed;
        var size = printed.Size;
        canvas.ScaleObject(UnitScale);
        printed.Draw(canvas, new(-size.X * Anchor.X, size.Y * (1 - Anchor.Y)), Look().Tint);
    }

    float UnitScale => CharacterSize / Style.Size;

    TextLayout Printed
    {
        get
        {
            layout.Update(Text, Style, default, TextOverflow.Grow);
            return layout;
        }
    }
}
