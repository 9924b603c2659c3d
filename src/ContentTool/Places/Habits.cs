/*
 * Gives pieces their life: how they move, what glows and smokes with them, and the sparks when
 * they heal. MovementOf merges what the element says, what the piece's file says and the table in
 * Usual, in that order. Extras takes its figures from the file, while Sparks needs only a middle
 * and a width. Random phases and lengths come from the dice passed in, so the order of throws
 * shapes the result.
 */
using System.Numerics;
using Glow;

namespace ContentTool.Places;

/// <summary>How a piece lives: what its file says in "data-" attributes, unless the element that sets it down says otherwise.</summary>
static class Habits
{
    const int Puffs = 4;

    /// <summary>
    /// Burst is left out of the names that a file or element may use; Sparks sets it directly.
    /// </summary>
    static readonly string[] kinds =
        [.. Enum.GetNames<MovementKind>().Where(name => name != nameof(MovementKind.Burst)).Select(name => name.ToLowerInvariant())];

    public static Movement MovementOf(PlaceNode node, PieceFile file, Dice dice)
    {
        // Whoever names the kind also supplies its figures, so a file's data-by is not applied to
        // a kind that the element chose. The element's own by and seconds win in either case.
        var (teller, prefix) = node.Text("moves") != null ? (node, "") : (file.Habits, "data-");
        var kind = Enum.Parse<MovementKind>(teller.Choice(prefix + "moves", kinds), ignoreCase: true);
        var (by, seconds) = Usual(kind);
        by = node.Pair("by", teller.Pair(prefix + "by", by));
        seconds = Math.Max(0.05f, node.Number("seconds", teller.Number(prefix + "seconds", seconds)));
        // With a phase of its own, an element keeps time with others.
        return node.Text("phase") != null
            ? new(kind, by, seconds, node.Number("phase", 0))
            : new(kind, by, seconds * dice.Between(.8f, 1.25f), dice.Between(0, 1));
    }

    /// <summary>The lights and the smoke that go with a piece while it is healed.</summary>
    public static IEnumerable<Placed> Extras(Placed placed, PieceFile file, Dice dice)
    {
        var habits = file.Habits;
        // Read in threes as x, y and size; leftovers are dropped, so 7 numbers give two lights.
        foreach (float[] light in habits.Numbers("data-glow").Chunk(3).Where(numbers => numbers.Length == 3))
            yield return new Placed("glow", Vector2.Transform(new(light), placed.Pose), light[2] * placed.Size.X, alpha: .42f)
            {
                Tint = habits.Text("data-glow-tint") == null ? new(0xFFFF9030) : habits.Color("data-glow-tint"),
                Blend = Blend.Additive,
                Movement = new(MovementKind.Flicker, new(.35f), dice.Between(2, 3.5f), dice.Between(0, 1)),
            };
        foreach (var chimney in habits.Text("data-smoke") == null ? [] : habits.Points("data-smoke"))
        {
            // One random start per chimney, then even gaps: a phase of .3 gives .3, .55, .8 and
            // 1.05.
            float phase = dice.Between(0, 1);
            for (int puff = 0; puff < Puffs; puff++)
                yield return new Placed("smoke", Vector2.Transform(chimney, placed.Pose), .62f, alpha: .9f)
                {
                    Tint = habits.Color("data-smoke-tint"),
                    Movement = new(MovementKind.Rise, new(20, -76), 3.2f, phase + (float)puff / Puffs),
                };
        }
    }

    /// <summary>The flash and the sparks with which something heals.</summary>
    public static IEnumerable<Placed> Sparks(Vector2 middle, float width, Dice dice)
    {
        const int Count = 16;
        width = Math.Clamp(width, 90, 300);
        yield return new Placed("glow", middle, width / 60, "#FFC070", .75f) { Blend = Blend.Additive, Movement = Burst(default) };
        for (int i = 0; i < Count; i++)
        {
            // Sparks leave evenly spaced, 22.5 degrees apart, and aim .4 to .9 of the width away,
            // with the aim then lifted by 20.
            var way = Vector2.Transform(new(width * dice.Between(.4f, .9f), 0), Matrix3x2.CreateRotation(MathF.Tau * i / Count));
            yield return new Placed("spark", middle, dice.Between(.5f, 1.1f),
                dice.Any("#FFFFFF", "#FFF3A0", "#8FF7E2")) { Movement = Burst(way.Down(-20)) };
        }

        static Movement Burst(Vector2 way) => new(MovementKind.Burst, way, 1, 0);
    }

    /// <summary>
    /// By and seconds for a kind when nobody states them; None falls to the last arm and gets no
    /// distance.
    /// </summary>
    static (Vector2 By, float Seconds) Usual(MovementKind kind) => kind switch
    {
        MovementKind.Sway => (new(1.5f), 4),
        MovementKind.Swing => (new(4), 3),
        MovementKind.Spin => (new(1), 12),
        MovementKind.Bob => (new(0, 2), 3.5f),
        MovementKind.Drift => (new(40, 3), 30),
        MovementKind.Swim => (new(50, 0), 24),
        MovementKind.Wander => (new(40, 24), 22),
        MovementKind.Glint => (new(14, 0), 3),
        MovementKind.Flow => (new(0, 80), 4),
        MovementKind.Rise => (new(10, -60), 2.5f),
        MovementKind.Flicker => (new(.3f), 3),
        MovementKind.Flame => (new(.06f, .14f), 1.6f),
        MovementKind.Pulse => (new(.03f), 2.4f),
        _ => (default, 1),
    };
}
