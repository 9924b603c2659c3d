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

/// <summary>A piece in the colours of one palette. Drawing takes long, so the pixels are kept in a folder between builds.</summary>
sealed class PiecePicture(PieceFile file, string text, string keptFolder, Report report) : Picture(file.Box)
{
    const float UsualMostDensity = 3;

    // Soft pieces look the same with few pixels, however large they are shown.
    readonly float mostDensity = file.Habits.Number("data-density", UsualMostDensity);

    public override SKBitmap Draw(float density)
    {
        density = Math.Min(density, mostDensity);
        var size = new SKSizeI((int)MathF.Ceiling(Box.Width * density), (int)MathF.Ceiling(Box.Height * density));
        string kept = Path.Combine(keptFolder,
            $"{Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..20]}-{size.Width}x{size.Height}");
        if (File.Exists(kept))
        {
            using var image = new AtlasPage(kept, size.Width, size.Height).Load();
            var known = new SKBitmap(image.Info);
            image.ReadPixels(known.Info, known.GetPixels());
            return known;
        }
        try
        {
            var pixels = Drawing.DrawText(text, size);
            SafeFile.Write(kept, stream => AtlasPage.Write(stream, pixels));
            return pixels;
        }
        catch (Exception error) when (Drawing.IsUnreadable(error))
        {
            report.Error(file.Path, (error as XmlException)?.LineNumber ?? 1, $"unreadable drawing: {error.Message}");
            return Drawing.Empty(size);
        }
    }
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
