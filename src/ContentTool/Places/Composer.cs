/*
 * Does all its work in the constructor, and the order there matters. Bounds, marks, healing and
 * terrain come first, since the layers are set down by them. Compose then takes each layer's nodes
 * through SetDown, which chooses places, and Finish, which adds health, conditions and movement
 * and has DraftOf pick pictures and colours. On the way Finish also gathers shadows, extras and
 * healing moments in fields, so Parts can be put together only after all four layers. Faults are
 * reported and replaced by something usable, so that one run can show several.
 */
using System.Numerics;
using Glow;
using SkiaSharp;

namespace ContentTool.Places;

/// <summary>Turns the text of a place into drafts of its stamps, layer by layer.</summary>
sealed class Composer
{
    /// <summary>
    /// Bounds smaller than this are a fault, and the place is then composed in an area of just this
    /// size that begins at 0, 0.
    /// </summary>
    const float LeastWidth = 2120, LeastHeight = 1600;

    // More flashes than these at one moment would be a glare.
    const int MostBursts = 3;

    readonly PlaceNode place;
    readonly Kit kit;
    readonly PaletteBook palettes;
    readonly Pictures pictures;
    readonly Terrain terrain;
    readonly List<Draft> shadows = [], extras = [];
    /// <summary>
    /// Filled by Finish for whatever has a moment of healing, and read by Bursts once all layers
    /// are done.
    /// </summary>
    readonly List<(Ramp Moment, PlaceNode Node, SKRect Box, Ramp[] Conditions)> moments = [];

    public Composer(PlaceNode place, Kit kit, PaletteBook palettes, Pictures pictures)
    {
        this.place = place;
        this.kit = kit;
        this.palettes = palettes;
        this.pictures = pictures;
        Area = place.Numbers("bounds") is [var left, var top, var right, var bottom]
            && right - left >= LeastWidth && bottom - top >= LeastHeight
            ? new SKRect(left, top, right, bottom)
            : place.Fault($"bounds are left, top, right and bottom, at least {LeastWidth} wide and {LeastHeight} high",
                SKRect.Create(LeastWidth, LeastHeight));
        foreach (var layer in place.Children.Where(layer =>
            layer.Name is not ("palette" or "ground" or "light" or "things" or "dusk" or "air" or "marks")))
            layer.Fault($"unknown layer <{layer.Name}>, known are palette, ground, light, things, dusk, air and marks");
        Marks = new PlaceMarks(place, Area);
        Healing = new Healing(place, Area, Marks);
        terrain = new Terrain(place, Area, Marks);

        var ground = new GroundOrder();
        List<Draft> light = [], things = [], air = [];
        Compose(Layer.Ground, ground.Add);
        Compose(Layer.Light, (_, draft) => light.Add(draft));
        Compose(Layer.Things, (_, draft) => things.Add(draft));
        Compose(Layer.Air, (_, draft) => air.Add(draft));
        // From bottom to top. Shadows lie on the still ground but under what moves; things are
        // sorted by depth, and those of equal depth keep their order in the text. Bursts also
        // writes the healed anchors into Marks, so these are complete only when this is done.
        Parts =
        [
            [.. ground.Below],
            [.. ground.Still, .. shadows],
            [.. ground.Moving, .. light],
            [.. things.OrderBy(draft => draft.Stamp.Depth)],
            [.. Dusk(), .. extras.OrderByDescending(draft => draft.Stamp.Blend), .. air, .. Bursts()],
        ];
    }

    /// <summary>
    /// The names in lower case are the names of the layers in the text, so renaming one changes
    /// what Compose looks for.
    /// </summary>
    enum Layer { Ground, Light, Things, Air }

    public SKRect Area { get; }
    public PlaceMarks Marks { get; }
    public Healing Healing { get; }

    /// <summary>The five parts of <see cref="Landscape.Stamps"/>.</summary>
    public Draft[][] Parts { get; }

    void Compose(Layer layer, Action<PlaceNode, Draft> add)
    {
        foreach (var node in place.Layer(layer.ToString().ToLowerInvariant()))
        {
            var dice = new Dice(node);
            // All are set down before any gets its habits, so that a change of those moves nothing.
            Placed[] all = [.. SetDown(node, dice)];
            // A node's only piece always heals early, at 0.2; several are spread by the dice. The
            // same dice go on from SetDown, so one more throw there changes the habits of all that
            // follows.
            foreach (var placed in all) add(node, Finish(node, layer, placed, all.Length == 1 ? 0.2f : dice.Between(0, 1), dice));
            if (all.Length == 0 && node.Name != "clear") node.Fault($"this <{node.Name}> finds no room for a single piece");
        }
    }

    IEnumerable<Placed> SetDown(PlaceNode node, Dice dice)
    {
        // Washes calls SetDown again for the children of a water or land node, so whatever can be
        // set down on a layer can also be painted into a wash.
        var (brush, sower) = (new GroundBrush(node, dice, terrain, kit), new Sower(node, dice, terrain, kit));
        return node.Name switch
        {
            "water" => brush.Water(Washes(node)),
            "shallows" => brush.Shallows(),
            "land" => brush.Land(Washes(node)),
            "road" => brush.Road(),
            "trail" => brush.Trail(),
            "boardwalk" => brush.Boardwalk(),
            "stream" => brush.Stream(),
            "waterfall" => brush.Waterfall(),
            "put" => sower.Put(),
            "row" => sower.Row(),
            "group" => sower.Group(),
            "clear" => [],
            _ => node.Fault<Placed[]>(
                $"unknown element <{node.Name}>, known are water, shallows, land, road, trail, boardwalk, stream, waterfall, "
                + "put, row, group, clear and with", []),
        };
    }

    Draft Finish(PlaceNode node, Layer layer, Placed placed, float lateness, Dice dice)
    {
        var file = placed.Painted == null ? kit.Healed(placed.Piece, node) : null;
        string only = node.Choice("only", "", "healed", "ruined");
        // Things, and pieces that look different or are missing on one side, change crisply, each
        // with its own lateness. A ground piece with one drawing for both states heals softly by
        // where it lies.
        bool changesShape = only != "" || file != null && kit.Ruined(placed.RuinedPiece ?? placed.Piece, node) != file;
        var health = layer == Layer.Things || changesShape ? Healing.Crisp(node, placed.At, lateness) : Healing.Soft(node, placed.At);
        // A piece for one state only never changes its look. With only="ruined" its health is
        // Never, and the reversed health becomes a condition that takes it away as the place
        // heals.
        Ramp[] conditions =
            [.. Healing.Conditions(node, lateness), .. only == "" ? [] : new[] { only == "healed" ? health : health.Reversed }];
        var draft = DraftOf(node, placed, only switch { "healed" => Ramp.Always, "ruined" => Ramp.Never, _ => health }, conditions);
        // Painted washes and pieces made of triangles are finished here: they cast no shadow and
        // have no extras, movement or flash.
        if (file == null || placed.Triangles.Length > 0) return draft;

        var box = placed.Bounds(file.Box);
        // The moment's own channel is left out of the conditions, because Bursts lets the flash
        // run on that channel through its health.
        if (Healing.Moment(node) is { } moment)
            moments.Add((moment, node, box, [.. Healing.Conditions(node, 0).Where(ramp => ramp.Channel != moment.Channel)]));
        // The node's own number goes before the drawing's, and 0 leaves the shadow out. The
        // default of 1 gives an opacity of one half, and 2 or more gives full opacity.
        if (layer == Layer.Things && node.Number("shadow", file.Habits.Number("data-shadow", 1)) is > 0 and var strength)
            shadows.Add(DraftOf(node, Shadow(placed.At, box.Width, strength), Ramp.Always, conditions));
        // Extras have only a healed look, so health is a condition for them and they appear along
        // with their piece.
        foreach (var extra in Habits.Extras(placed, file, dice))
            extras.Add(DraftOf(node, extra, Ramp.Always, [.. conditions, health]));
        // Depth is the foot's height on the ground plus what the node asks for: at 300 with
        // nearer="20", a thing is sorted as if it stood at 320.
        return draft with
        {
            Stamp = draft.Stamp with
            {
                Depth = placed.At.Y + node.Number("nearer", 0),
                Change = layer == Layer.Things ? Change.Pop : placed.Alpha < 1 ? Change.Mix : Change.Cover,
                Movement = placed.Movement ?? Habits.MovementOf(node, file, dice),
            },
        };
    }

    /// <summary>The soft shadow that sets a thing on the ground, away from the lamp.</summary>
    static Placed Shadow(Vector2 foot, float width, float strength) =>
        new("glow", foot + new Vector2(width * .12f, 1), 1, GroundBrush.ShadowColor, Math.Min(1, strength / 2)) { Size =
            new(width / 100, width / 230) };

    Draft DraftOf(PlaceNode node, Placed placed, Ramp health, Ramp[] conditions)
    {
        // Always takes the healed look for both sides and Never the ruined one, so a picture that
        // could not be seen is not asked for. Any other ramp gets one of each.
        var (healed, healedTint) = LookOf(node, placed, isHealed: health != Ramp.Never);
        var (ruined, ruinedTint) = LookOf(node, placed, isHealed: health == Ramp.Always);
        // The piece numbers are set by ComposedPlace.From, which knows them only when all drafts
        // are there.
        var stamp = new Stamp
        {
            At = placed.At,
            Size = placed.Size,
            Turn = float.DegreesToRadians(placed.Turn),
            Depth = placed.At.Y,
            Healed = new(0, Rgba(healedTint)),
            Ruined = new(0, Rgba(ruinedTint)),
            Health = health,
            Blend = placed.Blend,
            Change = placed.Painted == null ? Change.Cover : Change.Mix,
            Movement = placed.Movement ?? default,
        };
        if (placed is { Triangles.Length: > 0, Painted: null }) healed.IsTile = ruined.IsTile = true;
        // Each corner heals by its own position, so health can spread across a large surface
        // instead of changing it all at once.
        return new Draft(stamp, healed, ruined, conditions, [.. placed.Triangles.Select(at => new Corner(at, Healing.Soft(node, at)))]);

        // SKColor holds alpha in the highest byte. The shift pushes it out and the end takes it
        // back in: 0x80112233 becomes 0x11223380.
        static uint Rgba(SKColor color) => (uint)color << 8 | color.Alpha;
    }

    (Picture Picture, SKColor Tint) LookOf(PlaceNode node, Placed placed, bool isHealed)
    {
        // A wash already has its colours in its pixels, and white leaves them as they are.
        if (placed.Painted is var (healed, ruined)) return (isHealed ? healed : ruined, SKColors.White);
        var looks = palettes.Of(node);
        var file = isHealed ? kit.Healed(placed.Piece, node) : kit.Ruined(placed.RuinedPiece ?? placed.Piece, node);
        // Lights, and what was made for the ruin, keep their own colours in it.
        bool keepsColors = file.ShowsRuin || placed.Blend == Blend.Additive || node.Text("only") == "ruined";
        var palette = isHealed ? looks.Healed : keepsColors ? looks.Ramps : looks.Ruined;
        var tint = palette[placed.Tint];
        // Light changes only the colours and not the opacity. Fractions are cut off: 255 at a
        // light of 0.5 becomes 127.
        var lit = new Vector3(tint.Red, tint.Green, tint.Blue) * placed.Light;
        return (pictures.Of(file, palette), new((byte)lit.X, (byte)lit.Y, (byte)lit.Z, (byte)(255 * Math.Clamp(placed.Alpha, 0, 1))));
    }

    (Wash Healed, Wash Ruined) Washes(PlaceNode owner) => (WashOf(owner, isHealed: true), WashOf(owner, isHealed: false));

    /// <summary>
    /// A child without only goes into both washes, others into their own. Each time it gets new
    /// dice made from its node alone, so throws for one child do not disturb another. A child
    /// without a palette takes the owner's if that names one.
    /// </summary>
    Wash WashOf(PlaceNode owner, bool isHealed, SKColor paper = default) => new(Area, paper,
        from node in owner.Children
        where node.Choice("only", "", "healed", "ruined") != (isHealed ? "ruined" : "healed")
        from placed in SetDown(node, new Dice(node))
        let look = LookOf(node.Text("palette") == null && owner.Text("palette") != null ? owner : node, placed, isHealed)
        select (placed, look.Picture, look.Tint));

    /// <summary>One wash that all below it is multiplied by; it is the same over ruin and health.</summary>
    IEnumerable<Draft> Dusk() =>
        from dusk in place.Children
        where dusk.Name == "dusk"
        let wash = WashOf(dusk, isHealed: true, dusk.Color("tint"))
        from cell in Cells.Over(Area)
        where wash.Darkens(cell)
        let corners = Cells.Triangles(Cells.Outline(Area), cell).Select(at => new Corner(at, Ramp.Always))
        select DraftOf(dusk, new Placed("", default) { Painted = (wash, wash), Blend = Blend.Mask },
            Ramp.Always, []) with { Corners = [.. corners] };

    /// <summary>A flash over the largest things that each level or switch heals.</summary>
    List<Draft> Bursts()
    {
        var bursts = new List<Draft>();
        foreach (var together in moments.GroupBy(change => change.Moment))
        {
            // Single pieces that were put come before those of rows and groups, however large;
            // within each kind the larger box comes first.
            var largest = together.OrderBy(change => change.Node.Name != "put")
                .ThenByDescending(change => change.Box.Width * change.Box.Height);
            var middles = new List<Vector2>();
            foreach (var (moment, node, box, conditions) in largest)
            {
                var middle = new Vector2(box.MidX, box.MidY);
                // Skips a middle that lies too close to an earlier flash, so a smaller thing
                // farther away may get the next one.
                if (middles.Count == MostBursts || !middle.HasRoom(middles, 120)) continue;
                middles.Add(middle);
                // Drafted with Always to get the healed look on both sides; only then does the
                // moment become the health. Given to DraftOf directly, it would bring in the
                // ruined look too.
                bursts.AddRange(Habits.Sparks(middle, box.Width, new Dice(node))
                    .Select(spark => DraftOf(node, spark, Ramp.Always, conditions))
                    .Select(spark => spark with { Stamp = spark.Stamp with { Health = moment } }));
            }
            // Channel 0 counts the levels won, so a moment that ends at 3 sets the anchor healed3,
            // at the first and most important flash.
            if (together.Key.Channel == 0) Marks.Anchors[$"healed{together.Key.To}"] = middles[0];
        }
        // Runs after all groups, when the anchors are known. Levels are counted from 0 here and
        // from 1 in the anchors, so the first level needs healed1.
        foreach (var (index, level) in Marks.Levels.Index())
            if (!Marks.Anchors.ContainsKey($"healed{index + 1}"))
                level.Fault($"winning it heals nothing: give something beside it heals, from or until=\"{index + 1}\"");
        return bursts;
    }
}
