/*
 * Turns one ground element into the pieces, dabs of paint and tiled triangles that make it up.
 * Each public method serves one kind of ground and returns its layers from the lowest up, so the
 * order of the result matters. Behind them stand shared helpers: Brush lays coats along a curve,
 * Fill covers an outline cell by cell, and Pick chooses a picture. All chance comes from the one
 * dice, so an added, dropped or reordered throw changes what comes after it, and so does
 * enumerating a lazy result twice.
 */
using System.Numerics;
using Glow;
using SkiaSharp;

namespace ContentTool.Places;

/// <summary>The elements that make the ground out of outlines: waters, lands and ways.</summary>
sealed class GroundBrush(PlaceNode node, Dice dice, Terrain terrain, Kit kit)
{
    public const string ShadowColor = "#1B1040";

    static readonly string[] pavers = ["paver-1", "paver-2", "paver-3"];
    static readonly Movement still = new();

    /// <summary>
    /// Built on first use, so elements that never ask for it, such as waters and lands, need no
    /// points.
    /// </summary>
    Curve Line => field ??= new Curve(node.Points("points", 2));

    public IEnumerable<Placed> Water((Wash Healed, Wash Ruined) wash) =>
        Fill(Cells.Outline(terrain.Area), terrain.Lands, node.Text("tile") ?? "ground-water", wash,
            new(MovementKind.Bob, new(4, 1.5f), 4.5f, 0));

    /// <summary>Pale water round every shore.</summary>
    public IEnumerable<Placed> Shallows()
    {
        // A shore is the land's top edge lowered by its height. The list is kept because two
        // layers read it.
        var shores = terrain.Lands.SelectMany(land => land.Top.Points(20).Select(at => at.Down(land.Height))).ToList();
        return
        [
            .. shores.Select(at => new Placed("glow", at.Down(6), 1.5f, "#44CCD0", .34f)),
            .. shores.Select(at => new Placed("glow", at, .7f, "#8CF0DC", .3f)),
        ];
    }

    public IEnumerable<Placed> Land((Wash Healed, Wash Ruined) wash)
    {
        // The place in the list is also the rank: lands after this one count as higher and hide
        // its cells.
        int index = terrain.Lands.FindIndex(land => land.Node == node);
        if (index < 0) return node.Fault<Placed[]>("a land belongs into <ground>", []);
        var land = terrain.Lands[index];
        return
        [
            .. Sides(land),
            .. Turf(land),
            .. Fill(land.Outline, terrain.Lands[(index + 1)..], node.Text("tile") ?? "ground-grass", wash, still),
        ];
    }

    public IEnumerable<Placed> Road()
    {
        float width = node.Distance("width");
        foreach (var dab in Brush(Line, (width + 16, "#56A844", 1), (width + 5, "#9C6A4A", -1),
            (width + 2, "#CF9A62", 1), (width - 8, "#EEC484", 3)))
            yield return dab;
        var laid = new List<Vector2>();
        foreach (var (middle, side) in Line.Walk(2))
        {
            // A random spot across the road that stays 11 inside the edge: width 60 allows 19 to
            // either side. Walking in steps of 2 offers far more spots than fit, and those too
            // near an earlier paver are dropped.
            var at = middle + Flat(side * dice.Between(-1, 1) * (width / 2 - 11));
            if (!at.HasRoom(laid, 22)) continue;
            laid.Add(at);
            yield return new Placed(Pick("pavers", pavers), at, dice.Between(.85f, 1.15f)) { Light = new(dice.Between(.95f, 1)) };
        }
        foreach (var (middle, side) in Line.Walk(21))
            yield return new Placed(Pick("edge", "tuft-1", "tuft-2"), middle.Down(4) + Flat(side * dice.Any(-1, 1) * (width / 2 + 3)),
                dice.Between(.35f, .6f));
    }

    public IEnumerable<Placed> Trail() =>
    [
        .. Line.Points(12).Select(at => new Placed("glow", at, .44f, "#EEC484", .65f)),
        .. Line.Points(21).Select(at => new Placed(Pick("pavers", pavers), at + dice.Jitter(4), dice.Between(.8f, 1))),
    ];

    /// <summary>
    /// Each plank is turned to lie across the way: a walk to the right has Side (0, 1), which gives
    /// 90 degrees.
    /// </summary>
    public IEnumerable<Placed> Boardwalk() =>
    [
        .. Line.Points(26).Select(at => new Placed("glow", at.Down(16), 1, "#284C9C", .55f)),
        .. Line.Walk(13).Select(step => new Placed(Pick("planks", "plank"), step.At + dice.Jitter(1.5f))
        {
            Light = new(dice.Between(.86f, 1)),
            Turn = float.RadiansToDegrees(MathF.Atan2(step.Side.Y, step.Side.X)),
        }),
    ];

    /// <summary>It runs from its first point to its last.</summary>
    public IEnumerable<Placed> Stream()
    {
        float width = node.Distance("width");
        foreach (var dab in Brush(Line, (width + 14, "#5E3E44", -3), (width, "#8CF0DC", 2),
            (width - 6, "#44CCD0", 2), (width - 24, "#28A0CC", 2)))
            yield return dab;
        // (side.Y, -side.X) turns the walker's right back into the direction ahead, so the ripples
        // move 40 towards the last point.
        foreach (var (at, side) in Line.Walk(20))
            yield return new Placed("ripple", at + dice.Jitter(width / 6), dice.Between(.35f, .6f), alpha: .7f)
            {
                Movement = new(MovementKind.Glint, new Vector2(side.Y, -side.X) * 40, dice.Between(1.2f, 1.8f), dice.Between(0, 1)),
            };
    }

    /// <summary>The piece, with streaks that run down it and spray at its foot.</summary>
    public IEnumerable<Placed> Waterfall()
    {
        var (at, size) = (node.Point("at"), node.Pair("size", Vector2.One));
        yield return new Placed("waterfall", at, size);
        // x is in the piece's own units, so dividing the step by size.X keeps streaks 5 apart on
        // the page: 15 of them at width 1, 30 at width 2.
        for (float x = -37; x <= 37; x += 5 / size.X)
            yield return new Placed("streak", at + new Vector2(x, 2) * size,
                new Vector2(dice.Between(.5f, 1.1f), dice.Between(.5f, .9f) * size.Y))
            {
                Tint = SKColor.Parse(dice.Any("#E8FFF8", "#E8FFF8", "#8CF0DC", "#28A0CC")),
                Alpha = .8f,
                Movement = new(MovementKind.Flow, new Vector2(x / 10, 66) * size, dice.Between(.6f, 1), dice.Between(0, 1)),
            };
        for (float x = -48; x <= 48; x += 9 / size.X)
            yield return new Placed("smoke", at + new Vector2(x, dice.Between(92, 106)) * size, dice.Between(.3f, .5f), "#E8FFF8")
            {
                Movement = new(MovementKind.Rise, new(x / 4, dice.Between(-16, 2)), dice.Between(.8f, 1.4f), dice.Between(0, 1)),
            };
    }

    /// <summary>
    /// Front keeps an edge point if the spot 0.7 of the height below it lies outside the top, and
    /// sorts by y so that nearer pieces come after farther ones.
    /// </summary>
    IEnumerable<Placed> Sides(Land land)
    {
        float height = land.Height;
        bool isCliff = height > 50;
        // We look from the south: only the edges that face us show their side.
        IEnumerable<Vector2> Front(float step) =>
            land.Top.Points(step).Where(at => !land.Top.Holds(at.Down(height * .7f))).OrderBy(at => at.Y);

        foreach (var dab in isCliff ? [] : Brush(land.Top, (52, "#8CF0DC", 2), (43, "#CF9A62", 2))) yield return dab;
        foreach (var at in Front(21))
            yield return new Placed("glow", at.Down(height + 6), 1, ShadowColor, .25f) { Size = new(.5f, isCliff ? .5f : .24f) };
        // Foam needs water just below the foot, so a land that stands on another gets none there.
        foreach (var at in Front(24).Select(at => at.Down(height + 3)).Where(at => terrain.IsWater(at.Down(6))))
            yield return new Placed("foam", at + dice.Jitter(2), dice.Between(.8f, 1.15f), alpha: .9f);
        foreach (var at in Front(isCliff ? 33 : 17))
        {
            string piece = isCliff
                ? Pick("sides", "cliff-1", "cliff-2", "cliff-3")
                : Pick("sides", "bank-1", "bank-1", "bank-1", "bank-2", "bank-3");
            // The picture is stretched to the height before the dice vary it: a bank of 36 gives
            // 1.5, a cliff of 180 gives 2.
            yield return new Placed(piece, at,
                new Vector2(dice.Between(.9f, 1.15f), height / (isCliff ? 90 : 24) * dice.Between(.92f, 1.06f)))
            {
                Light = new(dice.Between(.88f, 1)),
            };
        }
        // The cliff test comes first, so banks throw no dice here; on cliffs about two points in
        // three get a hanging piece.
        foreach (var at in Front(61).Where(_ => isCliff && dice.Any(false, true, true)))
            yield return new Placed(Pick("hanging", "ivy"), at.Down(4), dice.Between(.6f, 1.1f));
    }

    IEnumerable<Placed> Turf(Land land)
    {
        // The list must be made once: both layers below read it, and a second pass would throw the
        // dice anew, so rims and sods would no longer match.
        var turf = land.Top.Points(15).Select(at =>
            new Placed(Pick("edge", "turf-1", "turf-2"), at + dice.Jitter(1.5f), dice.Between(.8f, 1.1f))).ToList();
        return [.. turf.Select(sod => sod with { At = sod.At.Down(1), Size = sod.Size * 1.18f, Light = new(.25f, .42f, .56f) }), .. turf];
    }

    /// <summary>The tile and then the wash, in squares. Those that a higher land hides are left out.</summary>
    IEnumerable<Placed> Fill(Vector2[] outline, List<Land> higher, string tile, (Wash Healed, Wash Ruined) wash, Movement waves)
    {
        var repeat = kit.Healed(tile, node).Box;
        if (repeat.Width % Cells.Size != 0 || repeat.Height % Cells.Size != 0 || repeat.Location != default)
            node.Fault($"the canvas of the tile '{tile}' must begin at 0 0 and be a multiple of {Cells.Size}");
        foreach (var cell in Cells.Over(terrain.Area))
        {
            // A cell that a higher land covers only in part stays, since something of this outline
            // may still show there.
            if (Cells.Triangles(outline, cell) is not { Length: > 0 } triangles
                || higher.Exists(land => Cells.Fills(Cells.Triangles(land.Outline, cell))))
                continue;
            // Floor, not truncation, keeps cells left of or above zero in the right repeat: with
            // width 128, left -32 belongs to -128, not 0.
            var origin =
                new Vector2(MathF.Floor(cell.Left / repeat.Width) * repeat.Width, MathF.Floor(cell.Top / repeat.Height) * repeat.Height);
            yield return new Placed(tile, origin) { Triangles = triangles, Movement = waves };
            if (wash.Healed.Shows(cell) || wash.Ruined.Shows(cell))
                yield return new Placed("", default) { Triangles = triangles, Painted = wash };
        }
    }

    /// <summary>Coats of paint along a line, the widest first.</summary>
    IEnumerable<Placed> Brush(Curve line, params (float Width, string Color, float Down)[] coats) =>
        from coat in coats
        from at in line.Points(Math.Clamp(coat.Width / 3.5f, 4, 18))
        select new Placed("dab", at.Down(coat.Down) + dice.Jitter(1), 1, coat.Color) { Size = Flat(new(coat.Width / 64)) };

    /// <summary>
    /// The element's own words replace the usual ones altogether; a word given twice is twice as
    /// likely.
    /// </summary>
    string Pick(string key, params string[] usual) => dice.Any(node.Words(key) is { Length: > 0 } own ? own : usual);
    static Vector2 Flat(Vector2 way) => way * new Vector2(1, .82f);
}
