using System.Numerics;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace ContentTool.Places;

/// <summary>
/// Pieces are drawn in the ramps of the palette "marsh"; other palettes replace them tone for tone. A place's ruin keeps a
/// little of its own colours, so that ruined places differ too.
/// </summary>
sealed class PaletteBook
{
    // Colours outside the ramps keep more of themselves: every view needs something warm.
    const float DrainOutsideRamps = 0.8f;

    static readonly Vector3[] gloom =
        [new(.11f, .09f, .24f), new(.24f, .22f, .45f), new(.42f, .40f, .62f), new(.60f, .58f, .76f), new(.80f, .78f, .91f)];

    readonly Dictionary<string, Dictionary<SKColor, SKColor>> swaps = [];
    readonly Dictionary<string, Palettes> made = [];
    readonly float ruin;

    public PaletteBook(PlaceNode kit, PlaceNode place)
    {
        ruin = place.Number("ruin", 0.96f);
        var drawn = kit.Children.First(palette => palette.Text("name") == "marsh");
        foreach (var palette in kit.Children.Concat(place.Children.Where(child => child.Name == "palette")))
        {
            string name = palette.Text("name") ?? "";
            swaps.TryAdd(name, []);
            foreach (string ramp in palette.Keys.Except(["name"]))
            {
                string[] from = drawn.Words(ramp), to = palette.Words(ramp);
                if (from.Length == 0) palette.Fault($"unknown ramp '{ramp}', known are {string.Join(", ", drawn.Keys.Except(["name"]))}");
                else if (from.Length != to.Length || !to.All(tone => SKColor.TryParse(tone, out _)))
                    palette.Fault($"{ramp} takes {from.Length} colours, from dark to light");
                else foreach (var (old, tone) in from.Zip(to)) swaps[name][SKColor.Parse(old)] = SKColor.Parse(tone);
            }
        }
        swaps.TryAdd("", []);
    }

    /// <summary>The palette that the element names, laid over the place's own.</summary>
    public Palettes Of(PlaceNode node)
    {
        string name = node.Choice("palette", ["", .. swaps.Keys]);
        if (made.TryGetValue(name, out var known)) return known;
        var (named, own, sick) = (swaps[name], swaps[""], swaps["ruined"]);
        return made[name] = new(new(Healed), new(Ruined), new(color => sick.ContainsKey(color) ? Ruined(color) : color));

        SKColor Healed(SKColor color) => named.TryGetValue(color, out var tone) ? tone : own.GetValueOrDefault(color, color);

        SKColor Ruined(SKColor color)
        {
            var healed = Parts(Healed(color));
            bool isInRamp = sick.TryGetValue(color, out var tone);
            var drained = isInRamp ? Parts(tone) : Gloom(Light(healed));
            // In places of the night the ruin must not be the brighter side.
            drained *= Math.Min(1, (Light(healed) + 0.04f) / Light(drained));
            var mixed = Vector3.Lerp(healed, drained, isInRamp ? ruin : ruin * DrainOutsideRamps) * 255;
            return new((byte)mixed.X, (byte)mixed.Y, (byte)mixed.Z);
        }
    }

    static Vector3 Gloom(float light)
    {
        float place = Math.Min(light, 0.999f) * (gloom.Length - 1);
        return Vector3.Lerp(gloom[(int)place], gloom[(int)place + 1], place % 1);
    }

    static Vector3 Parts(SKColor color) => new Vector3(color.Red, color.Green, color.Blue) / 255;
    static float Light(Vector3 color) => Vector3.Dot(color, new(0.3f, 0.55f, 0.15f));
}
