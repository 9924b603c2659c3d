/*
 * Assembles a place from its folder and can paint a view of it. From lets a Composer turn
 * place.xml into five parts of drafts, numbers the distinct pictures they show, packs these on one
 * page, and flattens everything into the arrays of a Landscape. There a stamp points to its
 * pictures by number, and to its corners and conditions by a stretch of a shared array. Paint runs
 * the landscape's painter over that result in parallel strips.
 */
using System.Numerics;
using ContentTool.Art;
using Glow;
using SkiaSharp;

namespace ContentTool.Places;

/// <summary>A place as the game will get it: its landscape and the page of its pictures.</summary>
/// <param name="Card">The middle of what its card shows.</param>
sealed record ComposedPlace(Landscape Landscape, PlacePage Page, Vector2 Card)
{
    const int Strips = 8;

    public int LevelCount => Landscape.Anchors.Keys.Count(name => name.StartsWith("level", StringComparison.Ordinal));

    /// <summary>None when the text is unreadable. With other faults there is a place all the same, to look at.</summary>
    /// <param name="keptFolder">Where drawn pieces are kept between builds.</param>
    public static ComposedPlace? From(string folder, string keptFolder, Report report)
    {
        if (Read(folder, report) is not var (place, palettes)) return null;
        Directory.CreateDirectory(keptFolder);
        var composer = new Composer(place, new Kit(folder, report), palettes, new Pictures(keptFolder, report));
        var card = place.Point("card");
        // Comes after the composer and the card have asked the place for what they need, or that
        // would count as unread.
        place.ReportUnread();

        var area = composer.Area.ToRect();
        // What lies wholly outside the bounds goes before the pictures are numbered, so that
        // pictures shown only there take no room on the page. The parts stay separate because
        // Start needs their lengths.
        Draft[][] parts = [.. composer.Parts.Select(part => part.Where(draft => draft.Reach.Overlaps(area)).ToArray())];
        Draft[] drafts = [.. parts.SelectMany(part => part)];
        var numbers = new OrderedDictionary<Picture, int>();
        foreach (var draft in drafts)
            foreach (var picture in (Picture[])[draft.Healed, draft.Ruined])
            {
                // A picture keeps the number of its first appearance. That is also its position
                // among the keys given to Pack, which is why a stamp can use it as the index of
                // its piece.
                numbers.TryAdd(picture, numbers.Count);
                // Stamps share pictures, so the largest use counts; a negative size counts by its
                // extent. This has to be complete before Pack.
                picture.LargestSize = Math.Max(picture.LargestSize, Math.Max(Math.Abs(draft.Stamp.Size.X), Math.Abs(draft.Stamp.Size.Y)));
            }
        if (PlacePage.Pack([.. numbers.Keys]) is not { } page)
            return place.Fault<ComposedPlace?>("its pieces fit no page: use fewer or smaller ones", null);

        // Append fills both lists while the stamps are being made. The initializer runs from top
        // to bottom, so Stamps must stay above Corners and Conditions, which would otherwise be
        // copied while still empty.
        var (corners, conditions) = (new List<Corner>(), new List<Ramp>());
        var landscape = new Landscape
        {
            Area = area,
            Pieces = page.Pieces,
            Stamps = [.. drafts.Select(draft => draft.Stamp with
            {
                Healed = draft.Stamp.Healed with { Piece = numbers[draft.Healed] },
                Ruined = draft.Stamp.Ruined with { Piece = numbers[draft.Ruined] },
                Conditions = Append(conditions, draft.Conditions),
                Corners = Append(corners, draft.Corners),
            })],
            Reaches = [.. drafts.Select(draft => draft.Reach)],
            FirstStill = Start(1),
            FirstMoving = Start(2),
            FirstThing = Start(3),
            FirstAbove = Start(4),
            Corners = [.. corners],
            Conditions = [.. conditions],
            Channels = composer.Healing.Channels,
            Anchors = composer.Marks.Anchors,
            Way = [.. composer.Marks.Way],
        };
        return new ComposedPlace(landscape, page, card);

        // Parts of 2, 5, 3, 4 and 1 drafts make FirstStill 2, FirstMoving 7, FirstThing 10 and
        // FirstAbove 14.
        int Start(int part) => parts[..part].Sum(before => before.Length);
    }

    /// <summary>The colours of the healed place, for its pieces where they are shown outside it.</summary>
    public static Palette? PaletteOf(string folder, Report report) =>
        Read(folder, report) is var (place, palettes) ? palettes.Of(place).Healed : null;

    static (PlaceNode Place, PaletteBook Palettes)? Read(string folder, Report report)
    {
        return Node(Path.Combine(folder, "place.xml")) is { } place
            && Node(Path.Combine(Kit.SharedFolder(folder), "palettes.xml")) is { } kit
            ? (place, new PaletteBook(kit, place)) : null;

        PlaceNode? Node(string file) => ContentNode.Read(file, report.Error) is { } root ? new PlaceNode(root, report) : null;
    }

    /// <summary>Draws a part of it as the game would.</summary>
    /// <param name="channels">See <see cref="Landscape.Channels"/>.</param>
    public SKBitmap Paint(Rect view, float scale, float[] channels, double time = 0)
    {
        var picture = Drawing.Empty(new((int)(view.Width * scale), (int)(view.Height * scale)));
        using var pixels = SKImage.FromPixels(Page.Pixels.PeekPixels());
        // Rounded up, so that no row at the bottom is left out: a height of 100 gives strips of
        // 13, and the last begins at row 91.
        int stripHeight = (picture.Height + Strips - 1) / Strips;
        Parallel.For(0, Strips, strip =>
        {
            // Each strip has its own painter and canvases and is clipped to its own rows, so the
            // threads share the bitmap without drawing on the same pixels.
            var painter = new LandscapePainter(Landscape, new Texture(pixels))
            {
                Time = time,
                View = view with { Y = view.Y + strip * stripHeight / scale, Height = stripHeight / scale },
            };
            channels.CopyTo(painter.Channels, 0);
            using var target = new SKCanvas(picture);
            target.ClipRect(SKRect.Create(0, strip * stripHeight, picture.Width, stripHeight));
            using var canvas = new Canvas2D();
            canvas.Begin(target, picture.Width, picture.Height);
            // Taken from the whole view and not from the strip's, so that all strips draw in the
            // same coordinates and join without a seam.
            canvas.Transform = Matrix3x2.CreateTranslation(-view.X, -view.Y) * Matrix3x2.CreateScale(scale);
            painter.Draw(canvas, 0, Landscape.Stamps.Length);
            canvas.End();
        });
        return picture;
    }

    /// <summary>The channels with so many levels won and these switches on.</summary>
    public float[] Channels(float won, params string[] switches) =>
        [won, .. Landscape.Channels.Skip(1).Select(name => switches.Contains(name) ? 1 : 0)];

    /// <summary>
    /// Answers where the added items lie: three added to a list of five give start 5 and length 3.
    /// </summary>
    static Stretch Append<T>(List<T> all, T[] more)
    {
        all.AddRange(more);
        return new(all.Count - more.Length, more.Length);
    }
}
