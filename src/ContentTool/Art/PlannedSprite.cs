using System.Globalization;
using System.Numerics;
using System.Xml;
using System.Xml.Linq;
using ContentTool.Places;
using SkiaSharp;

namespace ContentTool.Art;

/// <summary>One name of an atlas with the drawing behind it.</summary>
public sealed class PlannedSprite
{
    public required string Name { get; init; }
    public required string File { get; init; }
    public required (string File, int Line) Source { get; init; }

    /// <summary>The longer side on the 720 x 1280 screen; 0 takes the drawing's own size times the scale.</summary>
    public required float Size { get; init; }
    public required float Scale { get; init; }

    /// <summary>Pixels drawn for each unit of the screen.</summary>
    public required float Density { get; init; }

    /// <summary>Screen units that make one unit of the world.</summary>
    public required float Unit { get; init; }
    public required Vector4 Border { get; init; }
    public required Vector2 Pivot { get; init; }
    public required string Flip { get; init; }
    public required SKColor Tint { get; init; }
    internal Palette? Palette { get; init; }

    /// <summary>The text of its drawing, in its colours.</summary>
    public string Read() => Palette?.Recolor(DrawingText.Read(File)) ?? DrawingText.Read(File);
}
