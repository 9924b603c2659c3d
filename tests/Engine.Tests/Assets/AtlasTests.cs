/*
 * Checks atlas pages and indexes by writing them to temporary files and reading them back. One
 * test goes the whole way through a content folder to a sprite, for both ways of writing a page.
 * The other loads a page at half size and compares every byte with means worked out here.
 */
using System.Numerics;
using SkiaSharp;

namespace Glow.Tests;

public class AtlasTests
{
    [TestCase(false)]
    [TestCase(true)]
    public void An_atlas_comes_back_from_its_files_as_it_was_written(bool isQuick)
    {
        string folder = Directory.CreateTempSubdirectory("atlas").FullName;
        Directory.CreateDirectory(Path.Combine(folder, "atlases"));
        // Higher than a band, so that pages of several bands are tried.
        using var pixels = new SKBitmap(new SKImageInfo(40, 300, SKColorType.Rgba8888, SKAlphaType.Premul));
        pixels.Erase(SKColors.Transparent);
        // Within the rows 280 to 299 that the picture below takes up.
        pixels.SetPixel(3, 290, SKColors.Red);
        var page = new AtlasPage("test.page", 40, 300, isQuick);
        using (var file = File.Create(Path.Combine(folder, "atlases/test.page")))
            page.Write(file, pixels);
        var written = new AtlasFile
        {
            Name = "test",
            Pages = [page],
            Pictures =
            [
                new AtlasPicture
                {
                    // The inset is left, bottom, right, top: 20 - 4 - 6 leaves 10 in width, 40 -
                    // 10 - 20 leaves 10 in height. The pivot is the middle of the lower edge, so
                    // the kept part begins at -2 + 0.8 = -1.2 and at 0 + 2 = 2.
                    Name = "face", Page = 0, Area = SKRectI.Create(0, 280, 20, 20), Size = new Vector2(20, 40),
                    Pivot = new Vector2(0.5f, 0),
                    Border = new Vector4(1, 2, 3, 4), Inset = new Vector4(4, 10, 6, 20), PixelsPerUnit = 10,
                },
            ],
        };
        using (var index = File.Create(Path.Combine(folder, "atlases/test.atlas")))
            written.Write(index);

        var content = new ContentFolder(folder, new ContentTypes());
        var sprite = (Sprite)content.Load("face", typeof(Sprite))!;
        // Short name and atlas name must lead to the same sprite, and upper and lower case count.
        Assert.That(content.Load("test/face", typeof(Sprite)), Is.SameAs(sprite));
        Assert.That(content.Load("Face", typeof(Sprite)), Is.Null);
        Assert.That((sprite.Area, sprite.Size, sprite.Border),
            Is.EqualTo((new Rect(0, 280, 20, 20), new Vector2(20, 40), new Vector4(1, 2, 3, 4))));
        // GetPixel counts rows from the bottom: 299 - 290 = 9.
        Assert.That(sprite.Texture.GetPixel(3, 9), Is.EqualTo(new Color(1, 0, 0)));
        // 10 x 10 of its 20 x 40 units are kept, in 20 x 20 pixels: 4 x 8 units of the world in all.
        Assert.That((sprite.WorldSize, sprite.LocalRect), Is.EqualTo((new Vector2(4, 8), new Rect(-1.2f, 2, 2, 2))));
        Directory.Delete(folder, recursive: true);
    }

    [Test]
    public void A_page_that_is_read_halved_has_the_mean_of_each_four_pixels()
    {
        string file = Path.GetTempFileName();
        using var whole = new SKBitmap(new SKImageInfo(6, 262, SKColorType.Rgba8888, SKAlphaType.Premul));
        // The fixed seed gives the same bytes in each run.
        new Random(1).NextBytes(whole.GetPixelSpan());
        // The page goes by the full path of its file, as there is no content folder here to look
        // in.
        var page = new AtlasPage(file, whole.Width, whole.Height);
        using (var stream = File.Create(file)) page.Write(stream, whole);

        using var half = page.Load(halved: true);
        using var pixels = half.PeekPixels();

        // Adding 2 before the division rounds to the nearest: a sum of 9 gives 2, a sum of 10
        // gives 3.
        var means = from y in Enumerable.Range(0, 131) from x in Enumerable.Range(0, 3) from channel in Enumerable.Range(0, 4)
                    select (byte)((PairAt(2 * x, 2 * y, channel) + PairAt(2 * x, 2 * y + 1, channel) + 2) / 4);
        Assert.That(pixels.GetPixelSpan().ToArray(), Is.EqualTo(means));
        File.Delete(file);

        // The right-hand neighbour lies 4 bytes further on, one for each channel.
        int PairAt(int x, int y, int channel) => whole.GetPixelSpan(x, y)[channel] + whole.GetPixelSpan(x, y)[4 + channel];
    }
}
