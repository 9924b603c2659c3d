/*
 * Turns each SVG drawing in art/adverts into a PNG of the same name, with twice the drawing's
 * width and height. Drawings older than their PNG are skipped, and an unreadable one is reported
 * while the others go on.
 */
using SkiaSharp;

namespace ContentTool.Art;

/// <summary>Draws the pictures that a server hands out. Games download them, so they are plain PNG files and stand in no atlas.</summary>
public static class AdvertPictures
{
    const int Density = 2;

    public static void Build(string content, string to, Report report)
    {
        string from = Path.Combine(content, "art", "adverts");
        Directory.CreateDirectory(to);
        foreach (string file in Directory.Exists(from) ? Directory.GetFiles(from, "*.svg") : [])
        {
            string target = Path.Combine(to, Path.GetFileNameWithoutExtension(file) + ".png");
            // A PNG that does not exist yet has the earliest file time, so it is drawn. Equal
            // times draw again too.
            if (File.GetLastWriteTimeUtc(target) > File.GetLastWriteTimeUtc(file)) continue;
            try
            {
                using var picture =
                    Drawing.Draw(file, canvas => new SKSize(canvas.Width * Density, canvas.Height * Density), "", SKColors.White);
                using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
                SafeFile.Write(target, png.SaveTo);
            }
            catch (Exception error) when (Drawing.IsUnreadable(error))
            {
                report.Error(file, 1, error.Message);
            }
        }
    }
}
