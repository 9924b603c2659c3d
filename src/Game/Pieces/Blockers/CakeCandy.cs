namespace Mirelglow;

/// <summary>Two by two squares that take eight hits.</summary>
public sealed class CakeCandy : Obstacle
{
    public const int MaxLives = 8;

    /// <summary>Its stages are whole children, not only their pictures.</summary>
    public bool animated;
    [NotStored] public int lives;
    [NotStored] public List<int> combos = [];

    public new void ManualStart(Cell cell) => throw new NotImplementedException();
    public void SetSecondaryCells(CandyObject? candy) => throw new NotImplementedException();
    public override ItemKind GetKind() => ItemKind.Cake;
}
