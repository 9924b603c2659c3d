using System.Numerics;

namespace Glow;

/// <summary>Moves glyphs in place: four corners for each (bottom left, top left, top right, bottom right), x from 0 to the print width, y from 0 at the top down to minus the height.</summary>
public delegate void GlyphDeformation(Span<Vector2> corners, Vector2 printSize);

/// <summary>
/// A text laid out once and drawn many times. Give it the text and its place whenever you like: it works only when
/// something has changed. Needs no window.
/// </summary>
public sealed class TextLayout
{
    /// <param name="place">The room for the text; 0 in a direction means no limit.</param>
    public void Update(string text, TextStyle style, Vector2 place = default, TextOverflow overflow = TextOverflow.Shrink, int maxLines = 0) =>
        throw new NotImplementedException();

    /// <summary>The printed size, after shrinking and cutting.</summary>
    public Vector2 Size => throw new NotImplementedException();

    /// <summary>Below 1 when the text was shrunk.</summary>
    public float Shrink => throw new NotImplementedException();

    public int LineCount => throw new NotImplementedException();

    /// <summary>The text shown, line by line, without markup.</summary>
    public string Line(int index) => throw new NotImplementedException();

    /// <summary>The caret before the character at this place of the text: x, and the top of its line.</summary>
    public Vector2 CaretAt(int index) => throw new NotImplementedException();

    /// <summary>The place in the text nearest to a point.</summary>
    public int IndexAt(Vector2 point) => throw new NotImplementedException();

    /// <summary>Called after each layout.</summary>
    public GlyphDeformation? Deformation { get; set; }

    /// <summary>Shows only so many of the glyphs, for texts that write themselves; -1 shows all.</summary>
    public int VisibleGlyphs { get; set; } = -1;
    public int GlyphCount => throw new NotImplementedException();

    /// <param name="topLeft">In the canvas' local units, y upward.</param>
    /// <param name="tint">Multiplies with all colours of the text, its alpha with all alphas.</param>
    public void Draw(Canvas2D canvas, Vector2 topLeft, Color tint) => throw new NotImplementedException();

    /// <summary>The natural size of a text, at most so wide.</summary>
    public static Vector2 Measure(string text, TextStyle style, float maxWidth = 0) => throw new NotImplementedException();
}
