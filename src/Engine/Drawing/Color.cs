/*
 * Holds colours as four floats and turns them to and from hex text and the packed bytes that
 * vertices carry. Parse and TryParse read text into an integer that FromRgba splits into parts;
 * ToString goes back by way of Packed. Arithmetic leaves parts outside 0 to 1 as they are, and
 * only packing cuts them.
 */
using System.Globalization;
using System.Runtime.Intrinsics;
using SkiaSharp;

namespace Glow;

/// <summary>A colour with alpha, parts 0 to 1, not multiplied by the alpha.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1), Black = new(0, 0, 0), Clear = new(0, 0, 0, 0), Grey = new(0.5f, 0.5f, 0.5f);

    public Color WithAlpha(float alpha) => new(R, G, B, alpha);

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>Blends; the fraction is clamped to 0..1.</summary>
    public static Color Lerp(Color a, Color b, float fraction)
    {
        // Alpha is not multiplied in, so a transparent end still lends its hue: halfway from White
        // to Clear is grey 0.5 at alpha 0.5.
        float f = Math.Clamp(fraction, 0, 1), g = 1 - f;
        return new(a.R * g + b.R * f, a.G * g + b.G * f, a.B * g + b.B * f, a.A * g + b.A * f);
    }

    /// <summary>Reads "#rrggbb", "#rrggbbaa" and both without the mark.</summary>
    public static Color Parse(string text) =>
        TryParse(text, out var color) ? color : throw new FormatException($"'{text}' is no colour: write #rrggbb or #rrggbbaa.");

    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        if (text.StartsWith("#")) text = text[1..];
        // A failed read leaves all parts zero, alpha too, since default skips the constructor's A
        // = 1.
        color = default;
        if (text.Length is not (6 or 8) || text.ContainsAnyExcept("0123456789abcdefABCDEF")) return false;
        uint value = uint.Parse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture);
        // Six digits get a full alpha byte below them: ff8000 becomes ff8000ff.
        color = FromRgba(text.Length == 6 ? value << 8 | 0xFF : value);
        return true;
    }

    public static Color FromRgba(uint rgba) =>
        new((rgba >> 24) / 255f, (rgba >> 16 & 0xFF) / 255f, (rgba >> 8 & 0xFF) / 255f, (rgba & 0xFF) / 255f);

    public override string ToString()
    {
        var packed = Packed;
        string alpha = packed.Alpha == 255 ? "" : $"{packed.Alpha:x2}";
        return $"#{packed.Red:x2}{packed.Green:x2}{packed.Blue:x2}{alpha}";
    }

    /// <summary>As vertices carry it: parts outside 0..1 are cut.</summary>
    internal SKColor Packed
    {
        get
        {
            // Blue comes first to land in the lowest byte, alpha in the highest. The added half
            // makes the truncation below round: 0.5 gives 128.
            var parts = Vector128.Create(B, G, R, A) * 255 + Vector128.Create(0.5f);
            var whole = Vector128.ConvertToInt32Native(Vector128.ClampNative(parts, Vector128<float>.Zero, Vector128.Create(255f)));
            // The lowest byte of each.
            return Vector128.Shuffle(whole.AsByte(), Vector128.Create(0x0C080400u, 0, 0, 0).AsByte()).AsUInt32().ToScalar();
        }
    }
}
