/*
 * Gathers, once per place, the lands, ways, clearings and marks, and then answers whether a piece
 * may stand at a point. The constructor reads the layer "ground" before "things" and adds the
 * lands in that order, which counts because the last land covering a point wins. MayStand tests
 * four points around the spot against the lands and, for some surfaces, also the distance to ways
 * and clearings.
 */
using System.Numerics;
using SkiaSharp;

namespace ContentTool.Places;

/// <summary>A land: the outline of its grass, and how far its banks or cliffs hang below that.</summary>
sealed record Land(PlaceNode Node, Curve Top, float Height)
{
    public Vector2[] Outline { get; } = Top.Points(10);
}

/// <summary>What lies where in a place, for those who look for room: lands, water, ways and clearings.</summary>
sealed class Terrain
{
    readonly List<(Vector2 At, float Radius, bool IsRoad)> ways = [];
    readonly List<(Vector2 At, Vector2 Radii)> clearings = [];
    readonly List<Vector2> marks = [];

    public Terrain(PlaceNode place, SKRect area, PlaceMarks placeMarks)
    {
        Area = area;
        foreach (var node in place.Layer("ground").Concat(place.Layer("things")))
            switch (node.Name)
            {
                // Order matters here: LandAt searches from the end, so a land added later hides
                // the earlier ones beneath it.
                case "land": Lands.Add(new Land(node, new Curve(node.Points("points", 3), closed: true), node.Distance("height"))); break;
                case "road": AddWay(node, node.Distance("width") / 2, isRoad: true); break;
                case "boardwalk": AddWay(node, 42, isRoad: true); break;
                case "trail": AddWay(node, 16, isRoad: false); break;
                case "stream": AddWay(node, node.Distance("width") / 2, isRoad: false); break;
                case "clear": clearings.AddRange(node.Points("at").Select(at => (at, node.Pair("radii", new(60))))); break;
            }
        ways.AddRange(placeMarks.Way.Select(at => (at, 24f, true)));
        clearings.AddRange(placeMarks.Clearings);
        marks.AddRange(placeMarks.Clearings.Select(clearing => clearing.At));
    }

    public SKRect Area { get; }
    public List<Land> Lands { get; } = [];

    public bool IsWater(Vector2 point) => LandAt(point) == null;

    /// <param name="box">What it covers.</param>
    /// <param name="on">"land", "lawn" (flat and wholly on one land), "water" or "air".</param>
    public bool MayStand(Vector2 at, SKRect box, string on)
    {
        // The box loses 15% of its width and 10% of its height on each side, so 100 by 50 leaves
        // 70 by 40. Marks and roads may therefore lie under the rim of a piece.
        var crown = SKRect.Inflate(box, -box.Width * .15f, -box.Height * .1f);
        return on switch
        {
            "air" => true,
            "lawn" => Lands.Exists(land => AllRound(box.Width / 2, box.Height / 2, point => GrassAt(point) == land)),
            "water" => AllRound(box.Width / 2, 14, IsWater) && IsFree(),
            _ => AllRound(14, 10, point => GrassAt(point) != null) && IsFree(),
        };

        bool AllRound(float x, float y, Predicate<Vector2> test) =>
            Array.TrueForAll([at + new Vector2(x, 0), at - new Vector2(x, 0), at.Down(y), at.Down(-y)], test);

        // Dividing by the radii turns the ellipse into a unit circle. A trail of radius 16 keeps
        // pieces 26 away from its points; only roads must also stay clear of the crown.
        bool IsFree() => !clearings.Exists(clearing => ((at - clearing.At) / clearing.Radii).Length() < 1)
            && !marks.Exists(mark => crown.Contains(mark))
            && !ways.Exists(way => Vector2.Distance(way.At, at) < way.Radius + 10 || way.IsRoad && crown.Contains(way.At));
    }

    void AddWay(PlaceNode node, float radius, bool isRoad) =>
        ways.AddRange(new Curve(node.Points("points", 2)).Points(10).Select(at => (at, radius, isRoad)));

    /// <summary>None on water, banks and cliffs.</summary>
    Land? GrassAt(Vector2 point) => LandAt(point) is { } land && land.Top.Holds(point) ? land : null;
    /// <summary>
    /// A point belongs to a land if the grass holds it, or holds it once shifted by the land's
    /// height, which covers the bank.
    /// </summary>
    Land? LandAt(Vector2 point) => Lands.FindLast(land => land.Top.Holds(point) || land.Top.Holds(point.Down(-land.Height)));
}
