using System.Numerics;

namespace Mirelglow;

/// <summary>
/// One of the places of content/places, alive: ruined ahead of the player and healed behind. It fills the sorting layer
/// Ground, and tells where levels, gates, slots and the things of the story stand, in the world's units.
/// </summary>
public sealed class PlaceView : Renderer
{
    public const float HealSeconds = 1.2f;

    /// <summary>Sorting orders that the renderers of one thing may use among themselves.</summary>
    public const int OrdersOfAThing = 16;

    const float PixelsPerUnit = 100, RowHeight = 16;
    const int GroundPart = -1, AbovePart = -2, FarOrder = 1 << 22;

    /// <summary>"place-1" to "place-9". It names the place's page too, so the scene reads that ahead.</summary>
    [SpriteRef] public string Place = "";

    Shown? shown;
    float waitSeconds;
    bool hasBegun;

    public PlaceView() => SortingLayer = SortingLayer.Ground;

    /// <summary>The place of the open scene, also before its own hooks have run.</summary>
    public static PlaceView? InScene => Stage.First<PlaceView>();

    /// <summary>All that is painted: a camera must stay within it.</summary>
    public Rect Area
    {
        get
        {
            var area = Landscape.Area;
            return Rect.Between(ToWorld(new(area.X, area.Top)), ToWorld(new(area.Right, area.Y)));
        }
    }

    public override Bounds Bounds => new(new Vector3(Area.Center, 0), new Vector3(Area.Size, 0));
    public int LevelCount => Loaded.Healed.Length;

    /// <summary>How many levels show as won; between two numbers while one heals.</summary>
    public float HealedLevels => Loaded.Painter.Channels[0];

    Shown Loaded => shown ??= Load();
    Landscape Landscape => Loaded.Landscape;

    // Place measures have x = 360 in the middle and y downward.
    static Matrix3x2 ToOwner => new(1 / PixelsPerUnit, 0, 0, -1 / PixelsPerUnit, -360 / PixelsPerUnit, 0);

    /// <summary>Where the button of a level stands; the place's first level is 1.</summary>
    public Vector2 Level(int number) => Anchor($"level{number}");

    /// <summary>The middle of what this level heals.</summary>
    public Vector2 HealedThing(int number) => Anchor($"healed{number}");

    /// <summary>"next" and "previous" for the gates, "slot12", or the name of an object.</summary>
    public Vector2 Anchor(string name) =>
        TryAnchor(name, out var at) ? at : throw new InvalidOperationException($"{Place} has nothing called '{name}'.");

    public bool TryAnchor(string name, out Vector2 at)
    {
        bool isKnown = Landscape.Anchors.TryGetValue(name, out at);
        at = ToWorld(at);
        return isKnown;
    }

    /// <summary>From the one point to the other along the road, about a tenth of a unit apart.</summary>
    public List<Vector2> Road(Vector2 from, Vector2 to)
    {
        Vector2[] way = [.. Landscape.Way.Select(ToWorld)];
        int first = Nearest(from), last = Nearest(to), step = Math.Sign(last - first);
        var road = new List<Vector2> { from };
        for (int i = first + step; i != last; i += step) road.Add(way[i]);
        road.Add(to);
        return road;

        int Nearest(Vector2 point) => way.Index().MinBy(stone => Vector2.DistanceSquared(stone.Item, point)).Index;
    }

    /// <summary>Active when the level is won, for its loader to switch. The place is healed up to the last active one.</summary>
    public SceneObject Healed(int number) => Loaded.Healed[number - 1];

    /// <summary>Shows at once how the place looks with so many of its levels won.</summary>
    public void Show(int won)
    {
        for (int number = 1; number <= LevelCount; number++) Healed(number).Active = number <= won;
        Loaded.Painter.Channels[0] = Math.Clamp(won, 0, LevelCount);
        waitSeconds = 0;
    }

    /// <summary>Shows the place as it was before this level was won, and lets it heal after the delay.</summary>
    public void Heal(int number, float delaySeconds = 0)
    {
        Show(number - 1);
        Healed(number).Active = true;
        // Even without a delay it must not count as the state in which the scene opens.
        waitSeconds = Math.Max(delaySeconds, float.Epsilon);
    }

    /// <summary>Shows or hides what the place's text gives this name, such as "beacon". It fades, except while the scene opens.</summary>
    public void Set(string name, bool isOn) => Loaded.Targets[ChannelOf(name)] = isOn ? 1 : 0;

    public bool IsOn(string name) => Loaded.Targets[ChannelOf(name)] > 0;

    int ChannelOf(string name) => Array.IndexOf(Landscape.Channels, name) is > 0 and var channel ? channel
        : throw new InvalidOperationException($"{Place} has no switch '{name}', known are {string.Join(", ", Landscape.Channels[1..])}.");

    /// <summary>The sorting order of something that stands at this y of the world.</summary>
    public int OrderAt(float y) => (int)((Owner.Position.Y - y) * PixelsPerUnit) * OrdersOfAThing;

    protected override void OnLateFrame()
    {
        var (painter, targets) = (Loaded.Painter, Loaded.Targets);
        int won = LevelCount;
        while (won > 0 && !Healed(won).Active) won--;
        bool isWaiting = waitSeconds > 0;
        targets[0] = isWaiting ? painter.Channels[0] : won;
        if (isWaiting) waitSeconds -= (float)Clock.ScaledDelta;
        float step = hasBegun ? (float)Clock.ScaledDelta / HealSeconds : float.MaxValue;
        for (int i = 0; i < targets.Length; i++)
            painter.Channels[i] = Math.Clamp(targets[i], painter.Channels[i] - step, painter.Channels[i] + step);
        if (Detail.Current.HasLivingScenery) painter.Time = Clock.Scaled;
        hasBegun = true;
    }

    protected override void Collect(DrawList list)
    {
        var view = Loaded.Painter.View = Rect.Between(ToPlace(list.Camera.ViewportToWorld(Vector3.UnitY)),
            ToPlace(list.Camera.ViewportToWorld(Vector3.UnitX)));
        list.Add(this, Material.DefaultQueue, GroundPart, -FarOrder);
        var rows = Loaded.Rows;
        for (int i = 0; i < rows.Length; i++)
            if (rows[i].Top < view.Top && rows[i].Bottom > view.Y) list.Add(this, Material.DefaultQueue, i, rows[i].Order);
        list.Add(this, Material.DefaultQueue, AbovePart, FarOrder);
    }

    protected override void Draw(Canvas2D canvas, int part)
    {
        var (landscape, painter, ground, rows, _, _) = Loaded;
        var toPixels = ToOwner * canvas.Transform;
        toPixels.Translation = Vector2.Round(toPixels.Translation);
        canvas.Transform = toPixels;
        if (part == AbovePart) painter.Draw(canvas, landscape.FirstAbove, landscape.Stamps.Length);
        else if (part != GroundPart) painter.Draw(canvas, rows[part].First, rows[part].End);
        else
        {
            painter.Draw(canvas, 0, landscape.FirstStill);
            ground.Draw(canvas);
            painter.Draw(canvas, landscape.FirstMoving, landscape.FirstThing);
        }
    }

    protected override void OnDestroyed() => shown?.Ground.Dispose();

    Vector2 ToWorld(Vector2 point) => Owner.ToWorld(new(Vector2.Transform(point, ToOwner), 0)).AsVector2();

    Vector2 ToPlace(Vector3 point)
    {
        Matrix3x2.Invert(ToOwner, out var back);
        return Vector2.Transform(Owner.ToLocal(point).AsVector2(), back);
    }

    Shown Load()
    {
        var landscape =
            Landscape.Read(Assets.Read($"places/{Place}.landscape") ?? throw new FileNotFoundException($"There is no place '{Place}'."));
        var healed = new List<SceneObject>();
        while (landscape.Anchors.ContainsKey($"level{healed.Count + 1}"))
            healed.Add(new SceneObject($"Healed{healed.Count + 1}", Owner) { Active = false });
        var painter = new LandscapePainter(landscape, Assets.Load<Texture>(Place)!);
        return new Shown(landscape, painter, new GroundTiles(landscape, painter), [.. RowsOf(landscape)],
            [.. healed], new float[landscape.Channels.Length]);
    }

    // Things go out in rows, so that other renderers can stand between them.
    static IEnumerable<Row> RowsOf(Landscape landscape)
    {
        for (int first = landscape.FirstThing, end = first; first < landscape.FirstAbove; first = end)
        {
            float depth = landscape.Stamps[first].Depth, top = float.MaxValue, bottom = float.MinValue;
            for (; end < landscape.FirstAbove && landscape.Stamps[end].Depth < depth + RowHeight; end++)
            {
                top = Math.Min(top, landscape.Reaches[end].Y);
                bottom = Math.Max(bottom, landscape.Reaches[end].Top);
            }
            yield return new Row(first, end, (int)(depth + RowHeight / 2) * OrdersOfAThing, top, bottom);
        }
    }

    readonly record struct Row(int First, int End, int Order, float Top, float Bottom);

    sealed record Shown(Landscape Landscape, LandscapePainter Painter, GroundTiles Ground,
        Row[] Rows, SceneObject[] Healed, float[] Targets);
}
