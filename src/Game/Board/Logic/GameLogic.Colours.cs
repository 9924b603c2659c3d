namespace Mirelglow;

// Every choice that can change play goes through RandomRange.
public partial class GameLogic
{
    /// <summary>The level's colours; found anew when their number changes.</summary>
    List<ColorKind>? allowedColors;
    /// <summary>Tutorials draw from a sequence of their own, so that the board is the one they speak of.</summary>
    SeededSequence? fixedRandom;

    /// <summary>From <paramref name="min"/> up to, but not including, <paramref name="max"/>.</summary>
    public int RandomRange(int min, int max) => fixedRandom?.Range(min, max) ?? Rng.Rules.Range(min, max);
    public void SetFixedRandom(int randomSeed1) => fixedRandom = new SeededSequence(randomSeed1);
    public void EndFixedRandom() => fixedRandom = null;

    public ColorKind GetRandomColor(params ReadOnlySpan<ColorKind> excludedColors)
    {
        allowedColors ??= FindAllowedColors();
        int count = 0;
        foreach (var colour in allowedColors)
            if (!excludedColors.Contains(colour)) count++;
        if (count > 0)
        {
            int index = RandomRange(0, count);
            foreach (var colour in allowedColors)
                if (!excludedColors.Contains(colour) && index-- == 0) return colour;
        }
        Log.Error("All colors exluded - throwing green one!");
        return ColorKind.Green0;
    }

    static List<ColorKind> FindAllowedColors()
    {
        var colours = new List<ColorKind>();
        for (int colour = 1; colour <= The.level!.numberOfColours; colour++)
            if (GamePrefabs.instance?.IsExcluded((ColorKind)colour) != true) colours.Add((ColorKind)colour);
        return colours;
    }

    public void SetNumberOfColours(int count)
    {
        if (The.level!.numberOfColours == count) return;
        The.level.numberOfColours = count;
        allowedColors = null;
    }

    /// <summary>What a mega candy picks: any colour on the board but the rarest.</summary>
    public ColorKind GetRandomColorFromField()
    {
        var counts = new OrderedDictionary<ColorKind, int>();
        foreach (var cell in cells)
            if (cell.GetColor() is var colour && CandyHelper.IsRealColor(colour)) counts[colour] = counts.GetValueOrDefault(colour) + 1;
        int index = RandomRange(1, counts.Count);
        var fewestFirst = counts.OrderBy(static entry => entry.Value).Select(static entry => entry.Key).ToList();
        return fewestFirst.Count switch
        {
            0 => ColorKind.Green0,
            1 => fewestFirst[0],
            _ => fewestFirst[index],
        };
    }

    public ColorKind GetRandomHarvestColor() => (ColorKind)RandomRange(1, 3);
}
