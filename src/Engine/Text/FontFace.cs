using System.Runtime.InteropServices;
using HarfBuzzSharp;
using SkiaSharp;

namespace Glow;

/// <summary>One typeface: which characters it has, how it joins them, and the outlines of its glyphs. Any thread may ask.</summary>
sealed class FontFace
{
    static volatile int lastId;

    readonly SKFont font;
    readonly HarfBuzzSharp.Font shaper;

    public FontFace(SKTypeface typeface)
    {
        Name = typeface.FamilyName;
        Weight = typeface.FontWeight;
        UnitsPerEm = Math.Max(typeface.UnitsPerEm, 1);
        font = new SKFont(typeface, UnitsPerEm) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true };
        Ascent = -font.Metrics.Ascent / UnitsPerEm;
        Descent = font.Metrics.Descent / UnitsPerEm;
        using var face = new Face((_, tag) => TableOf(typeface, tag)) { UnitsPerEm = UnitsPerEm };
        shaper = new HarfBuzzSharp.Font(face);
        shaper.SetScale(UnitsPerEm, UnitsPerEm);
        shaper.SetFunctionsOpenType();
    }

    /// <summary>Names the face in the map of glyph pictures.</summary>
    public int Id { get; } = Interlocked.Increment(ref lastId);
    public string Name { get; }
    public int Weight { get; }
    public int UnitsPerEm { get; }

    /// <summary>Above and below the baseline, in parts of the size.</summary>
    public float Ascent { get; }
    public float Descent { get; }

    public bool Has(int character) => font.GetGlyph(character) != 0;

    /// <summary>Glyphs in the order in which they stand, with places in font units.</summary>
    public void Shape(HarfBuzzSharp.Buffer buffer) => shaper.Shape(buffer);

    /// <summary>In font units, y downward from the baseline; null for glyphs without ink.</summary>
    public SKPath? Outline(ushort glyph)
    {
        var path = font.GetGlyphPath(glyph);
        if (path is not { IsEmpty: true }) return path;
        path.Dispose();
        return null;
    }

    static Blob? TableOf(SKTypeface typeface, Tag tag)
    {
        if (!typeface.TryGetTableData(tag, out byte[] table)) return null;
        unsafe
        {
            nint memory = (nint)NativeMemory.Alloc((nuint)table.Length);
            Marshal.Copy(table, 0, memory, table.Length);
            return new Blob(memory, table.Length, MemoryMode.ReadOnly, () => NativeMemory.Free((void*)memory));
        }
    }
}
