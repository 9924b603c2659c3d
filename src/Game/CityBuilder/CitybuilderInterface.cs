namespace Mirelglow;

/// <summary>What the rest of the game may do in the village.</summary>
public static partial class CitybuilderInterface
{
    public static void IncBlueprint(int inc)
    {
        if (The.progress is { } progress) progress.citybuilderProgress.blueprintCount += inc;
    }

    public static void AddCollectible(CollectibleKind kind, int amount)
    {
        if (amount == 0 || The.progress is not { } progress) return;
        progress.AddCollectible(kind, amount);
        Saves.SaveProgress();
    }
}
