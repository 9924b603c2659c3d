using System.Numerics;
using Glow;
using SkiaSharp;

namespace ContentTool.Places;

/// <summary>
/// When each thing of a place heals, comes and goes. Unless its element says otherwise it follows the border, which lies just
/// beyond the level that is next and leaves the place with the last win.
/// </summary>
sealed class Healing
{
    const float BeyondLevel = 80, LeastAdvance = 30, Softness = 60, Unevenness = 150;

    // Of the 1.2 seconds: how long one thing takes, and how much later the last begins than the first.
    const float Length = 0.45f, Spread = 1 - Length;

    // The border's y by the number of levels won.
    readonly float[] borders;

    public Healing(PlaceNode place, SKRect area, PlaceMarks marks)
    {
        Channels = ["levels", .. place.Words("switches")];
        borders = new float[marks.Levels.Count + 1];
        for (int won = 0; won < borders.Length; won++)
        {
            float wanted = won == marks.Levels.Count
                ? area.Top - Unevenness
                : marks.Levels[won].Number("border", marks.Levels[won].Point("at").Y - BeyondLevel);
            borders[won] = won == 0 ? wanted : Math.Min(wanted, borders[won - 1] - LeastAdvance);
        }
    }

    public string[] Channels { get; }
    int LevelCount => borders.Length - 1;

    /// <summary>For the ground, where ruin and health run into each other.</summary>
    public Ramp Soft(PlaceNode node, Vector2 at) =>
        Named(node, 0.5f) ?? new Ramp(0, Math.Min(Stage(at.Down(Softness)), LevelCount - 0.01f),
            Math.Min(Stage(at.Down(-Softness)), LevelCount));

    /// <summary>For things, which are ruined or healed but never rest in between.</summary>
    /// <param name="lateness">0 to 1: its turn among those that heal together.</param>
    public Ramp Crisp(PlaceNode node, Vector2 at, float lateness)
    {
        if (Named(node, lateness) is { } named) return named;
        float stage = Math.Min(Stage(at.Down((lateness - 0.5f) * Softness)), LevelCount), before = MathF.Ceiling(stage) - 1;
        return Within(0, before, stage - before);
    }

    /// <summary>All that must hold for the element's pieces to show, but for their own health.</summary>
    public IEnumerable<Ramp> Conditions(PlaceNode node, float lateness) =>
    [
        .. node.AllWords("when").Select(name => Switch(node, name, lateness)),
        .. node.AllWords("unless").Select(name => Switch(node, name, lateness).Reversed),
        .. node.AllWords("from").Select(number => Level(node, number, lateness)),
        .. node.AllWords("until").Select(number => Level(node, number, lateness).Reversed),
    ];

    /// <summary>The win or switch with which the element itself says that it changes for the better.</summary>
    public Ramp? Moment(PlaceNode node) =>
        node.Text("heals") is not (null or "always" or "never") ? Named(node, 0) is { } ramp ? Whole(ramp) : null
        : (node.Text("until") ?? node.Text("from")) is { } number ? Whole(Level(node, number, 0)) : null;

    static Ramp Whole(Ramp ramp) => ramp with { To = ramp.From + 1 };

    Ramp? Named(PlaceNode node, float lateness) => node.Text("heals") switch
    {
        null => null,
        "always" => Ramp.Always,
        "never" => Ramp.Never,
        var word => char.IsDigit(word.FirstOrDefault()) ? Level(node, word, lateness) : Switch(node, word, lateness),
    };

    Ramp Level(PlaceNode node, string word, float lateness) =>
        int.TryParse(word, out int number) && number >= 1 && number <= LevelCount
            ? Within(0, number - 1, lateness)
            : node.Fault($"'{word}' is no level of this place, which has 1 to {LevelCount}", Ramp.Always);

    Ramp Switch(PlaceNode node, string name, float lateness) =>
        Array.IndexOf(Channels, name) is > 0 and var channel
            ? Within(channel, 0, lateness)
            : node.Fault($"unknown switch '{name}', the place names {string.Join(", ", Channels[1..].DefaultIfEmpty("none"))}",
                Ramp.Always);

    static Ramp Within(int channel, float before, float lateness) =>
        new(channel, before + lateness * Spread, Math.Min(before + lateness * Spread + Length, before + 1));

    // After how many wins the border passes this point; it bulges along the road and is never straight.
    float Stage(Vector2 at)
    {
        float aside = at.X - 360;
        float y = at.Y - 70 * (1 - MathF.Exp(-aside * aside / 160000)) - 22 * MathF.Sin(at.X / 130) - 10 * MathF.Sin(at.X / 47 + 2);
        int won = Array.FindIndex(borders, border => border <= y) - 1;
        won = Math.Max(0, won == -2 ? LevelCount - 1 : won);
        return LevelCount == 0 ? 0 : won + (borders[won] - y) / (borders[won] - borders[won + 1]);
    }
}
