using System.Numerics;
using ContentTool.Art;
using Glow;
using SkiaSharp;

namespace ContentTool.Places;

/// <summary>All pictures of a place on one page, each with no more pixels than its largest stamp needs.</summary>
sealed class PlacePage
{
    const int MostSide = 4096, Gap = 4, Grid = 4;

    // A tile goes on beyond its edges by so much, for waves and for smaller copies of the page.
    const int TileMargin = 24;

    // Pixels for each unit of the screen, and what a place gets whose pieces are too many for that.
    static readonly float[] densities = [2, 1.75f, 1.5f, 1.25f, 1];

    PlacePage(SKBitmap pixels, Piece[] pieces, float density)
    {
        Pixels = pixels;
        Pieces = pieces;
        Density = density;
    }

    public SKBitmap Pixels { get; }

    /// <summary>In the order of the pictures.</summary>
    public Piece[] Pieces { get; }
    public float Density { get; }

    /// <summary>None when they fit no page.</summary>
    public static PlacePage? Pack(Picture[] pictures) =>
        densities.Select(density => Pack(pictures, density)).FirstOrDefault(page => page != null);

    static PlacePage? Pack(Picture[] pictures, float density)
    {
        var cuts = new Cut[pictures.Length];
        // In steps, so that a slightly larger stamp finds the pixels of the last build.
        Parallel.For(0, cuts.Length, i => cuts[i] = Cut.Of(pictures[i], MathF.Ceiling(pictures[i].LargestSize * density * 4 - 0.2f) / 4));
        int width = Math.Clamp((int)Math.Sqrt(cuts.Sum(cut => (double)cut.Room.Width * cut.Room.Height) * 1.05) + 63 & ~63, 64, MostSide);
        var packer = new Packer(width = Math.Min(MostSide, Math.Max(width, cuts.Max(cut => cut.Room.Width))), MostSide);
        var places = new SKPointI[cuts.Length];
        foreach (var (i, cut) in cuts.Index().OrderByDescending(entry => entry.Item.Room.Height))
            if (!packer.TryPlace(cut.Room.Width, cut.Room.Height, out places[i])) return null;

        var page = Drawing.Empty(new(width, packer.UsedHeight));
        using var canvas = new SKCanvas(page);
        return new PlacePage(page, [.. cuts.Zip(places, (cut, place) => cut.Lay(canvas, place))], density);
    }

    /// <summary>A picture's pixels, without what is empty round them.</summary>
    sealed record Cut(SKBitmap Pixels, SKRect Box, bool IsTile)
    {
        int Margin => IsTile ? TileMargin : Gap;

        // On a grid, so that the page's smaller copies keep the pictures apart too.
        public SKSizeI Room => new(Pixels.Width + 2 * Margin + Grid - 1 & -Grid, Pixels.Height + 2 * Margin + Grid - 1 & -Grid);

        public static Cut Of(Picture picture, float density)
        {
            var pixels = picture.Draw(Math.Max(0.25f, density));
            var box = picture.Box;
            var toBox = SKMatrix.CreateScaleTranslation(box.Width / pixels.Width, box.Height / pixels.Height, box.Left, box.Top);
            // Cut stamps take their pixels from anywhere in the box.
            var area = picture is Wash || picture.IsTile ? pixels.Info.Rect : Drawing.Trim(ref pixels);
            return new Cut(pixels, toBox.MapRect(area), picture.IsTile);
        }

        public Piece Lay(SKCanvas page, SKPointI place)
        {
            var area = SKRect.Create(place.X + Margin, place.Y + Margin, Pixels.Width, Pixels.Height);
            var wrap = IsTile ? SKShaderTileMode.Repeat : SKShaderTileMode.Decal;
            using var shader = Pixels.ToShader(wrap, wrap, SKMatrix.CreateTranslation(area.Left, area.Top));
            using var paint = new SKPaint { Shader = shader };
            page.DrawRect(SKRect.Inflate(area, Margin - Gap, Margin - Gap), paint);
            // With a rim of empty pixels, edges are smooth wherever the stamp lies.
            int rim = IsTile ? 0 : 2;
            var box = SKRect.Inflate(Box, rim * Box.Width / area.Width, rim * Box.Height / area.Height);
            Pixels.Dispose();
            return new Piece(box.ToRect(), SKRect.Inflate(area, rim, rim).ToRect());
        }
    }
}
