using System.Numerics;

namespace Glow;

/// <summary>Text in the scene.</summary>
public sealed class TextMesh : Renderer
{
    public string Text = "";
    public TextStyle Style = new();
    /// <summary>World units for a line of the style's size.</summary>
    public float CharacterSize = 1;
    /// <summary>The point of the text that stands on the object: 0,0 is the bottom left, 1,1 the top right.</summary>
    public Vector2 Anchor = new(0.5f);

    /// <summary>In world units, readable at once.</summary>
    public Vector2 Size => throw new NotImplementedException();
    public override Bounds Bounds => throw new NotImplementedException();
    protected internal override void Draw(Canvas2D canvas, int part) => throw new NotImplementedException();
}
