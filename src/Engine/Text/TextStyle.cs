using System.Numerics;

namespace Glow;

public enum TextEffect
{
    None,
    Shadow,
    Outline4,
    Outline8,

    /// <summary>One round joined line behind all letters, and its copy lower as a shadow.</summary>
    Round,
}

/// <summary>Automatic follows the direction of the text: it suits running text, Left a caption that stays by its picture.</summary>
public enum TextAlignment { Automatic, Left, Center, Right, Justified }

/// <summary>What happens when a text is larger than its place.</summary>
public enum TextOverflow { Shrink, Cut, GrowHeight, Grow }

/// <summary>How inline pictures look: not at all, in their own colours, or in the text's.</summary>
public enum SymbolStyle { None, Normal, Colored }

/// <summary>How a text looks. Sizes are in the units of the label that shows it.</summary>
[Data]
public sealed class TextStyle
{
    public Font? Font;
    public float Size = 30;
    public TextAlignment Alignment;
    public Color Color = Color.White;

    /// <summary>Both multiply with the colour.</summary>
    public Color GradientTop = Color.White, GradientBottom = Color.White;
    public bool GradientDiagonal;

    /// <summary>Added after each letter and each line.</summary>
    public float LetterSpacing, LineSpacing;
    public SymbolStyle Symbols = SymbolStyle.Normal;

    /// <summary>Off shows brackets as they stand, as text inputs need it.</summary>
    public bool Markup = true;

    public TextEffect Effect;

    /// <summary>How far copies lie from the letters: right, and down.</summary>
    public Vector2 EffectDistance = new(1);
    public Color EffectTop = Color.Black, EffectBottom = Color.Black;

    /// <summary>The round outline: the stroke's width and the shadow's drop, in parts of the size.</summary>
    public float OutlineWidth = 0.2f, ShadowDrop = 0.07f;

    /// <summary>Bold white letters with the round outline: the game's usual look.</summary>
    public static TextStyle Candy(float size, Color outline) => new()
    {
        Size = size,
        Effect = TextEffect.Round,
        EffectTop = outline,
        EffectBottom = outline,
        GradientBottom = Color.Parse("#FFE9B0"),
    };

    public TextStyle Copy() => (TextStyle)MemberwiseClone();

    /// <summary>Takes over all but the font when <paramref name="withFont"/> is false.</summary>
    public void CopyFrom(TextStyle other, bool withFont = true)
    {
        if (withFont) Font = other.Font;
        Size = other.Size;
        Alignment = other.Alignment;
        Color = other.Color;
        GradientTop = other.GradientTop;
        GradientBottom = other.GradientBottom;
        GradientDiagonal = other.GradientDiagonal;
        LetterSpacing = other.LetterSpacing;
        LineSpacing = other.LineSpacing;
        Symbols = other.Symbols;
        Effect = other.Effect;
        EffectDistance = other.EffectDistance;
        EffectTop = other.EffectTop;
        EffectBottom = other.EffectBottom;
        OutlineWidth = other.OutlineWidth;
        ShadowDrop = other.ShadowDrop;
        Markup = other.Markup;
    }
}
