using System.Security.Cryptography;
using System.Text;
using System.Xml;
using ContentTool.Art;
using Glow;
using SkiaSharp;

namespace ContentTool.Places;

/// <summary>Something that gets its own part of a place's page.</summary>
/// <param name="box">What it covers, seen from its foot.</param>
abstract class Picture(SKRect box)
{
    public SKRect Box => box;

    /// <summary>The largest size at which a stamp shows it.</summary>
    public float LargestSize { get; set; }

    /// <summary>It fills the ground: on the page it goes on beyond its edges.</summary>
    public bool IsTile { get; set; }

    /// <param name="density">Pixels for each unit of its box, as far as it can use them.</param>
    public abstract SKBitmap Draw(float density);
}

/// <summary>The pictures of one place. Pieces that come out alike in two palettes share one.</summary>
sealed class Pictures(string keptFolder, Report report)
{
    readonly Dictionary<(string Path, Palette), Picture> byPalette = [];
    readonly Dictionary<string, Picture> byText = [];

    public Picture Of(PieceFile file, Palette palette)
    {
        if (byPalette.TryGetValue((file.Path, palette), out var picture)) return picture;
        string text = palette.Recolor(file.Text);
        if (!byText.TryGetValue(text, out picture)) byText[text] = picture = new PiecePicture(file, text, keptFolder, report);
        return byPalette[(file.Path, palette)] = picture;
    }
}
