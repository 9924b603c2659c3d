using SkiaSharp;

namespace Glow;

/// <summary>
/// A chain of typefaces: the font's own, then fallbacks. Labels share the reference; <see cref="Replace"/> redraws them all.
/// </summary>
public sealed class Font
{
    public Font(string name, SKTypeface face) => throw new NotImplementedException();

    public string Name { get; }

    public static Font FromFile(string path, string? name = null) => throw new NotImplementedException();

    /// <summary>What labels without a font use.</summary>
    public static Font Default { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Asked for characters that the font itself lacks, before the fonts of the system.</summary>
    public IList<Font> Fallbacks => throw new NotImplementedException();

    /// <summary>Text codes such as "[ruby]" and the pictures that they show: exact case, the longest code first.</summary>
    public void AddSymbol(string code, Sprite sprite) => throw new NotImplementedException();
    public Sprite? Symbol(string code) => throw new NotImplementedException();

    /// <summary>Puts the other font's typefaces and symbols behind this reference.</summary>
    public void Replace(Font other) => throw new NotImplementedException();

    /// <summary>"zh", "ja" or "ko": the shapes that shared Han characters take.</summary>
    public static string HanLanguage { get; set; } = "zh";
}
