namespace Mirelglow;

/// <summary>Explodes when its moves run out, unless a match comes first.</summary>
public sealed class BombCandy : BombAbstractCandy
{
    public TextLabel? text;
    /// <summary>Moves until it explodes.</summary>
    [NotStored] public int leftLives;
    [NotStored] public bool defused;

    public new void ManualStart(Cell cell, ColorKind color) => throw new NotImplementedException();
    public override ItemKind GetKind() => defused ? ItemKind.BombDefused : ItemKind.Bomb;
    public override bool CanExplodeInternal() => true;
}
