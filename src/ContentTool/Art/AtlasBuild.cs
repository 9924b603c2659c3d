/*
 * Turns an atlas plan into page files and one atlas file that says where each sprite lies. Hash
 * sums up the plan's content, and Write puts the hash it is given into the page names. Write
 * groups sprites that look alike, draws one Picture for each group, lets Place choose pages and
 * positions, and then writes pages and atlas. Drawing and page writing run in parallel; Place runs
 * alone between them, since it sets the Page and Place that WritePage and Describe read.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using System.Xml;
using Glow;
using SkiaSharp;

namespace ContentTool.Art;

/// <summary>Draws the pictures of one plan, packs them into pages and writes the atlas.</summary>
public sealed class AtlasBuild(AtlasPlan plan, Report report)
{
    // Raise this when the same files would now give another atlas.
    const int Version = 8;
    /// <summary>
    /// Margins count too, so a picture may have at most 4096 - 2 * 2 = 4092 pixels each way.
    /// </summary>
    const int MostPixels = 4096;
    // Each picture is surrounded by copies of its edge, so that scaling never mixes in a neighbour.
    const int Margin = 2;

    /// <summary>Names all that the atlas depends on: with the same hash it need not be built again.</summary>
    public string Hash()
    {
        // A new setting that changes the atlas must be added here or to the sprite's part below,
        // or the hash would stay the same.
        var text = new StringBuilder().Append(Version).Append(plan.IsApart).Append(plan.IsTrimmed).Append(plan.IsQuick);
        // Drawings are hashed in parallel but looked up by sprite, so the order in which they
        // finish cannot change the result.
        var drawingHashes = plan.Sprites.AsParallel()
            .ToDictionary(sprite => sprite, sprite => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(TextOrFault(sprite)))));
        foreach (var sprite in Ordered())
            text.Append('\n').Append(sprite.Name).Append(drawingHashes[sprite]).Append(KeyOf(sprite))
                .Append(sprite.Border).Append(sprite.Pivot).Append(sprite.Unit);
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString())))[..12];
    }

    public void Write(string folder, string hash)
    {
        // Sprites of a group may differ in name, border, pivot and unit, but not in what is drawn,
        // so the first is drawn for all.
        var groups = Ordered().GroupBy(sprite => (KeyOf(sprite), sprite.Palette)).ToArray();
        var pictures = new Picture?[groups.Length];
        Parallel.For(0, groups.Length, i => pictures[i] = Draw(groups[i].First()));
        // One unreadable drawing, which Draw has reported by now, ends the build before any file
        // is written.
        if (pictures.Contains(null)) return;
        var pages = Place(pictures!);
        var atlasPages = new AtlasPage[pages.Count];
        Parallel.For(0, pages.Count, i => atlasPages[i] = WritePage(pages[i], Path.Combine(folder, $"{plan.Name}-{hash}-{i}.page")));

        var atlas = new AtlasFile
        {
            Name = plan.Name,
            Pages = atlasPages,
            Pictures = groups.Zip(pictures, (group, picture) => group.Select(sprite => Describe(sprite, picture!)))
                .SelectMany(sprites => sprites).OrderBy(sprite => sprite.Name, StringComparer.Ordinal).ToArray(),
        };
        SafeFile.Write(Path.Combine(folder, plan.Name + ".atlas"), atlas.Write);
        // Describe takes width and height from the bitmaps, so they are released only after the
        // atlas is complete.
        foreach (var picture in pictures) picture!.Pixels.Dispose();
    }

    // The fault is reported when the picture is drawn.
    static string TextOrFault(PlannedSprite sprite)
    {
        try { return sprite.Read(); }
        catch (InvalidDataException fault) { return fault.Message; }
    }

    IEnumerable<PlannedSprite> Ordered() => plan.Sprites.OrderBy(sprite => sprite.Name, StringComparer.Ordinal);

    // Sprites with the same key and palette share one picture.
    static (string, float, float, float, string, SKColor) KeyOf(PlannedSprite sprite) =>
        (sprite.File, sprite.Size, sprite.Scale, sprite.Density, sprite.Flip, sprite.Tint);

    Picture? Draw(PlannedSprite sprite)
    {
        try
        {
            // Set by the callback while DrawText runs, and needed afterwards for the Picture.
            SKSize size = default;
            var pixels = Drawing.DrawText(sprite.Read(), canvas =>
            {
                // With a Size, the longer side gets that length. A canvas of 200 x 100 with size
                // 72 has scale 0.36, so it becomes 72 x 36, and 144 x 72 pixels at density 2.
                float scale = sprite.Size > 0 ? sprite.Size / Math.Max(canvas.Width, canvas.Height) : sprite.Scale;
                size = new SKSize(canvas.Width * scale, canvas.Height * scale);
                return new SKSize(size.Width * sprite.Density, size.Height * sprite.Density);
            }, sprite.Flip, sprite.Tint);
            if (Drawing.IsEmpty(pixels)) report.Error(sprite.File, 1, "the picture is empty");
            if (Math.Max(pixels.Width, pixels.Height) > MostPixels - 2 * Margin)
                report.Error(sprite.Source.File, sprite.Source.Line,
                    $"sprite '{sprite.Name}' is larger than a page ({pixels.Width} x {pixels.Height} pixels)");
            // The full area is noted before Trim can replace the bitmap. The inset is what was cut
            // off left, bottom, right and top: if 144 x 72 pixels keep the area from (10, 4) to
            // (140, 70), density 2 makes it (5, 1, 2, 2).
            SKRectI full = pixels.Info.Rect, area = plan.IsTrimmed ? Drawing.Trim(ref pixels) : full;
            return new Picture(pixels, new Vector2(size.Width, size.Height),
                new Vector4(area.Left, full.Bottom - area.Bottom, full.Right - area.Right, area.Top) / sprite.Density, sprite.Density >= 2);
        }
        catch (Exception error) when (Drawing.IsUnreadable(error))
        {
            report.Error(sprite.File, (error as XmlException)?.LineNumber ?? 1, $"unreadable drawing: {error.Message}");
            return null;
        }
    }

    /// <summary>
    /// When the plan keeps pictures apart, each gets a page of exactly its own size without
    /// margins; that page's packer has height 0 and is never asked.
    /// </summary>
    List<PageLayout> Place(Picture[] pictures)
    {
        var pages = new List<PageLayout>();
        if (plan.IsApart)
            foreach (var picture in pictures)
                Put(picture, new PageLayout(picture.Pixels.Width, 0) { Height = picture.Pixels.Height }, default);
        else
            // Small windows take half the pixels of fine pages, which coarser pictures could not spare.
            foreach (var alike in pictures.GroupBy(picture => picture.IsFine)) Pack([.. alike]);
        return pages;

        void Pack(Picture[] pictures)
        {
            long area = pictures.Sum(picture => (long)(picture.Pixels.Width + 2 * Margin) * (picture.Pixels.Height + 2 * Margin));
            int widest = pictures.Max(picture => picture.Pixels.Width) + 2 * Margin;
            // Aims at a square with five percent to spare, rounded up to a multiple of 64. Ten
            // pictures of 96 x 96 take 100 x 100 each with margins: the root of 105000 is 324,
            // which becomes 384.
            int width = Math.Clamp((int)Math.Sqrt(area * 1.05) + 63 & ~63, widest + 1 & ~1, MostPixels), first = pages.Count;
            foreach (var picture in pictures.OrderByDescending(p => p.Pixels.Height).ThenByDescending(p => p.Pixels.Width))
            {
                int w = picture.Pixels.Width + 2 * Margin, h = picture.Pixels.Height + 2 * Margin;
                SKPointI place = default;
                // Pages of an earlier group are skipped, so fine and coarse pictures never share
                // one. The search stops at the page that takes the picture, so place belongs to
                // that page.
                var page = pages.Skip(first).FirstOrDefault(p => p.Packer.TryPlace(w, h, out place));
                if (page == null) (page = new PageLayout(width, MostPixels)).Packer.TryPlace(w, h, out place);
                Put(picture, page, new SKPointI(place.X + Margin, place.Y + Margin));
                page.Height = page.Packer.UsedHeight + 1 & ~1;
            }
        }

        void Put(Picture picture, PageLayout page, SKPointI place)
        {
            if (!pages.Contains(page)) pages.Add(page);
            page.Pictures.Add(picture);
            picture.Page = pages.IndexOf(page);
            picture.Place = place;
        }
    }

    AtlasPage WritePage(PageLayout page, string path)
    {
        using var pixels = Drawing.Empty(new(page.Width, page.Height));
        // Each uint is one pixel, and the slices below rely on rows that follow each other without
        // gaps.
        var target = MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan());
        foreach (var picture in page.Pictures)
        {
            ReadOnlySpan<uint> source = MemoryMarshal.Cast<byte, uint>(picture.Pixels.GetPixelSpan());
            int w = picture.Pixels.Width, h = picture.Pixels.Height;
            // Rows above and below the picture repeat its first or last row, as far as the page
            // reaches. A picture that fills its own page gets none.
            for (int y = Math.Max(-Margin, -picture.Place.Y); y < Math.Min(h + Margin, page.Height - picture.Place.Y); y++)
            {
                var row = source.Slice(Math.Clamp(y, 0, h - 1) * w, w);
                var line = target.Slice((picture.Place.Y + y) * page.Width, page.Width);
                int left = Math.Max(0, picture.Place.X - Margin), right = Math.Min(page.Width, picture.Place.X + w + Margin);
                // For a picture 96 wide at X = 2, columns 0 and 1 repeat its first pixel, 2 to 97
                // hold the row, and 98 and 99 repeat the last.
                line[left..picture.Place.X].Fill(row[0]);
                row.CopyTo(line[picture.Place.X..]);
                line[(picture.Place.X + w)..right].Fill(row[^1]);
            }
        }
        return ThriftyPage.Write(path, pixels, plan.IsQuick);
    }

    /// <summary>
    /// Size is that of the whole drawing, even if its borders were trimmed. Unit 76 at density 2
    /// gives 152 pixels per unit.
    /// </summary>
    static AtlasPicture Describe(PlannedSprite sprite, Picture picture) => new()
    {
        Name = sprite.Name,
        Page = picture.Page,
        Area = SKRectI.Create(picture.Place.X, picture.Place.Y, picture.Pixels.Width, picture.Pixels.Height),
        Size = picture.Size,
        Pivot = sprite.Pivot,
        Border = sprite.Border,
        Inset = picture.Inset,
        PixelsPerUnit = sprite.Unit * sprite.Density,
    };

    sealed class Picture(SKBitmap pixels, Vector2 size, Vector4 inset, bool isFine)
    {
        public bool IsFine => isFine;
        public SKBitmap Pixels => pixels;
        public Vector2 Size => size;
        public Vector4 Inset => inset;
        public int Page { get; set; }
        public SKPointI Place { get; set; }
    }

    /// <summary>
    /// The height passed in limits the packer; the property Height is that of the page as written.
    /// </summary>
    sealed class PageLayout(int width, int height)
    {
        public int Width => width;
        public int Height { get; set; }
        public Packer Packer { get; } = new(width, height);
        public List<Picture> Pictures { get; } = [];
    }
}
