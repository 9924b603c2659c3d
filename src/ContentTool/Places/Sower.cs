using System.Numerics;
using Glow;

namespace ContentTool.Places;

/// <summary>The elements that set down pieces by name: put, row and group.</summary>
sealed class Sower(PlaceNode node, Dice dice, Terrain terrain, Kit kit)
{
    const int DartsForEachPlace = 60;

    public IEnumerable<Placed> Put() =>
        node.Points("at").Select(at => Dress(node.Text("sprite") ?? "", at, node.Pair("size", Vector2.One)));

    public IEnumerable<Placed> Row()
    {
        float gap = node.Distance("gap"), jitter = node.Number("jitter", gap / 5);
        return new Curve(node.Points("points", 2)).Walk(gap).Select(step => Sow(step.At + dice.Jitter(jitter), step.Side));
    }

    /// <summary>Throws darts at an ellipse and keeps those that have room.</summary>
    public IEnumerable<Placed> Group()
    {
        var (radii, gap, on) = (node.Pair("radii", new(60)), node.Distance("gap"), node.Choice("on", "land", "lawn", "water", "air"));
        var taken = new List<Vector2>();
        foreach (var centre in node.Points("at"))
            for (int dart = 0; dart < DartsForEachPlace * radii.X * radii.Y / (gap * gap); dart++)
            {
                var offset = dice.Jitter(1);
                var placed = Sow(centre + offset * radii, Vector2.UnitY);
                if (offset.Length() > 1 || !placed.At.HasRoom(taken, gap)) continue;
                if (!terrain.MayStand(placed.At, placed.Bounds(kit.Healed(placed.Piece, node).Box), on)) continue;
                taken.Add(placed.At);
                yield return placed;
            }
    }

    /// <summary>One of the element's pieces, in a size and a brightness of its own.</summary>
    Placed Sow(Vector2 at, Vector2 side)
    {
        var sizes = node.Pair("size", new(.75f, 1.05f));
        float size = dice.Between(sizes.X, sizes.Y), light = 1 - dice.Between(0, node.Number("vary", .12f));
        var placed = Dress(dice.Any(node.Words("sprites") is { Length: > 0 } names ? names : [""]), at, new(size));
        // A piece that follows its row is drawn lying along a row that runs to the right.
        float along = node.Choice("follow", "false", "true") == "true" ? float.RadiansToDegrees(MathF.Atan2(-side.X, side.Y)) : 0;
        return placed with { Light = new(light, light, 1), Turn = placed.Turn + along };
    }

    Placed Dress(string piece, Vector2 at, Vector2 size) => new(piece, at, size)
    {
        Tint = node.Color("tint"),
        Alpha = node.Number("alpha", 1),
        Turn = node.Number("turn", 0),
        Blend = node.Choice("blend", "", "add") == "add" ? Blend.Additive : Blend.Normal,
        RuinedPiece = node.Words("ruined") is { Length: > 0 } ruins && dice.Any(ruins) is not "same" and var ruin ? ruin : null,
    };
}
