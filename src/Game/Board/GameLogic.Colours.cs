namespace Mirelglow;

// Every choice that can change play goes through RandomRange.
public partial class GameLogic
{
    [NotStored] public List<int>? allowedColors;
    /// <summary>Tutorials draw from a sequence of their own, so that the board is the one they speak of.</summary>
    [NotStored] public bool fixedRandomSeed;
    SeededSequence? fixedRandom;

    /// <summary>From <paramref name="min"/> up to, but not including, <paramref name="max"/>.</summary>
    public int RandomRange(int min, int max) => fixedRandom?.Range(min, max) ?? Rng.Rules.Range(min, max);
    public void SetFixedRandom(int randomSeed1) => (fixedRandomSeed, fixedRandom) = (true, new SeededSequence(randomSeed1));

    public ColorKind GetRandomColor(List<ColorKind>? excludedColors = null) => throw new NotImplementedException();
    public void SetNumberOfColours(int count) => throw new NotImplementedException();
    public ColorKind GetRandomColorFromField() => throw new NotImplementedException();
    public ColorKind GetRandomHarvestColor() => (ColorKind)RandomRange(1, 3);
}
