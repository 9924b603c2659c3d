using System.Text.RegularExpressions;
using SkiaSharp;

namespace ContentTool.Places;

/// <summary>Gives each colour of a drawing the one that it has in a place.</summary>
sealed partial class Palette(Func<SKColor, SKColor> swap)
{
    [GeneratedRegex("#[0-9A-Fa-f]{6}\\b")]
    private static partial Regex Hex { get; }

    /// <summary>White stays: it is what tints are made for.</summary>
    public SKColor this[SKColor color] => color == SKColors.White ? color : swap(color);

    public string Recolor(string drawing) => Hex.Replace(drawing, hex => $"#{(uint)this[SKColor.Parse(hex.Value)] & 0xFFFFFF:X6}");
}

/// <summary>The looks of one palette.</summary>
/// <param name="Ruined">Every colour is drained.</param>
/// <param name="Ramps">Only the ramps are ruined: for lights, and for drawings that show a ruin themselves.</param>
sealed record Palettes(Palette Healed, Palette Ruined, Palette Ramps);
