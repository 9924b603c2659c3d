using System.Numerics;
using System.Runtime.InteropServices;

namespace Glow;

/// <summary>A text with markup and inline pictures.</summary>
public class LabelWidget : Widget
{
    const float SmallestFontSize = 19, SlightShrink = 0.85f, StrongestShrink = 0.5f;

    /// <summary>None while only <see cref="written"/> holds it.</summary>
    [Stored] string? text = "";
    [Stored] TextStyle style = new();

    public TextOverflow Overflow;

    /// <summary>0 is no limit.</summary>
    public int MaxLines;

    /// <summary>A number of the game's text deformations and its strength; 0 is none.</summary>
    public int DeformationStyle;
    public float DeformationStyleValue;

    readonly TextLayout layout = new();
    List<char>? written;
    int shownDeformation;
    float shownDeformationValue;

    /// <summary>Shown as it stands but for markup and picture codes. Look up and fill in texts before.</summary>
    public string Text { get => text ??= new string(Characters); set => text = value ?? ""; }

    ReadOnlySpan<char> Characters => text ?? (ReadOnlySpan<char>)CollectionsMarshal.AsSpan(written);

    /// <summary>May be changed in place; a template's copies have their own.</summary>
    public TextStyle Style { get => style; set => style = value; }

    public float FontSize { get => style.Size; set => style.Size = value; }
    public Font? Font { get => style.Font; set => style.Font = value; }
    public TextAlignment Alignment { get => style.Alignment; set => style.Alignment = value; }
    public Color GradientTop { get => style.GradientTop; set => style.GradientTop = value; }
    public Color GradientBottom { get => style.GradientBottom; set => style.GradientBottom = value; }
    public TextEffect EffectStyle { get => style.Effect; set => style.Effect = value; }
    public Color EffectColor { get => style.EffectTop; set => style.EffectTop = value; }
    public Color EffectColorBottom { get => style.EffectBottom; set => style.EffectBottom = value; }
    public Vector2 EffectDistance { get => style.EffectDistance; set => style.EffectDistance = value; }

    /// <summary>Letter and line spacing.</summary>
    public float SpacingX { get => style.LetterSpacing; set => style.LetterSpacing = value; }
    public float SpacingY { get => style.LineSpacing; set => style.LineSpacing = value; }

    /// <summary>The size of the printed text; right at once after a change.</summary>
    public override Vector2 NaturalSize => Printed.Size;

    /// <summary>
    /// False when a line ends inside a word or behind a number, or the text had to shrink so far that a laptop's window would not show
    /// it well.
    /// </summary>
    public bool IsLegible => !Printed.IsTorn
        && (Printed.Shrink >= SlightShrink || Printed.Shrink >= StrongestShrink && Printed.Shrink * style.Size >= SmallestFontSize);

    /// <summary>The font size after shrinking to the label's room.</summary>
    public float PrintedSize => Printed.Shrink * style.Size;

    /// <summary>Glyphs shown of a text that writes itself; -1 shows all.</summary>
    public int VisibleGlyphs { get => layout.VisibleGlyphs; set => layout.VisibleGlyphs = value; }
    public int GlyphCount => Printed.GlyphCount;

    protected internal override object? DrawKey => style.Font ?? (object)this;

    internal TextLayout Printed
    {
        get
        {
            if (shownDeformation != DeformationStyle || shownDeformationValue != DeformationStyleValue) Bend();
            var room = Overflow == TextOverflow.Grow ? default : Overflow == TextOverflow.GrowHeight ? new(Width, 0) : Size;
            layout.Update(Characters, style, room, Overflow, MaxLines);
            return layout;
        }
    }

    /// <summary>Sets the text without making a string of it: for one that changes while the screen rests.</summary>
    public void Write(ReadOnlySpan<char> characters)
    {
        (written ??= []).Clear();
        written.AddRange(characters);
        text = null;
    }

    /// <summary>Takes over the look of another label, not its text, size or font.</summary>
    public void CopyStyle(LabelWidget sample)
    {
        Color = sample.Color;
        var (size, alignment) = (style.Size, style.Alignment);
        style.CopyFrom(sample.style, withFont: false);
        (style.Size, style.Alignment) = (size, alignment);
        DeformationStyle = sample.DeformationStyle;
        DeformationStyleValue = sample.DeformationStyleValue;
    }

    protected internal override void Draw(Canvas2D canvas, float alpha)
    {
        if (Characters.IsEmpty) return;
        var area = LocalRect;
        var printed = Printed;
        // Texts lower than their place stand in its middle, or hang from the side of their pivot when they may grow.
        float spare = area.Height - printed.Size.Y;
        float down = Overflow is TextOverflow.Grow or TextOverflow.GrowHeight ? spare * (1 - Pivot.Offset().Y) : spare / 2;
        float right = Overflow == TextOverflow.Grow ? (area.Width - printed.Size.X) * Pivot.Offset().X : 0;
        printed.Draw(canvas, new(area.X + right, area.Top - down), Color.WithAlpha(alpha));
    }

    internal override void LayOut(int pass)
    {
        GrowToText();
        base.LayOut(pass);
    }

    internal void GrowToText()
    {
        if (Overflow is not (TextOverflow.Grow or TextOverflow.GrowHeight) || Characters.IsEmpty) return;
        var size = Printed.Size;
        if (Overflow == TextOverflow.Grow) Width = (int)MathF.Ceiling(size.X);
        Height = (int)MathF.Ceiling(size.Y);
    }

    void Bend()
    {
        shownDeformation = DeformationStyle;
        shownDeformationValue = DeformationStyleValue;
        layout.Deformation = DeformationStyle == 0 ? null : (corners, size) =>
            Ui.Deformation?.Invoke(corners, size, DeformationStyle, DeformationStyleValue, Text);
    }
}
