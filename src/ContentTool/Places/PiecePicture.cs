using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using System.Xml;
using ContentTool.Art;
using SkiaSharp;

namespace ContentTool.Places;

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
            $"{Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..20]}-{size.Width}x{size.Height}.pixels");
        if (File.Exists(kept))
        {
            var known = Drawing.Empty(size);
            using var packed = new ZLibStream(File.OpenRead(kept), CompressionMode.Decompress);
            packed.ReadExactly(known.GetPixelSpan());
            return known;
        }
        try
        {
            var pixels = Drawing.DrawText(text, size);
            SafeFile.Write(kept, stream =>
            {
                using var packed = new ZLibStream(stream, CompressionLevel.Fastest);
                packed.Write(pixels.GetPixelSpan());
            });
            return pixels;
        }
        catch (Exception error) when (Drawing.IsUnreadable(error))
        {
            report.Error(file.Path, (error as XmlException)?.LineNumber ?? 1, $"unreadable drawing: {error.Message}");
            return Drawing.Empty(size);
        }
    }
}
