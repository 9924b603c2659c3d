namespace Mirelglow;

/// <summary>What the rest of the game may do in the village.</summary>
public static partial class CitybuilderInterface
{
    public static void IncBlueprint(int inc)
    {
        if (The.progress is { } progress) progress.citybuilderProgress.blueprintCount += inc;
    }
}
