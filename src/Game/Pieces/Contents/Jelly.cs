namespace Mirelglow;

/// <summary>One to four layers under a piece; a death above takes one.</summary>
public class Jelly : AbstractJelly
{
    [NotStored] public int layers;

    public virtual void ManualStart(Cell cell1, int layers1) => throw new NotImplementedException();
    public override void OnCandyKilled() => ClearContent();
    public override bool CanMove() => true;
    public override void OnNeighbourKilled(int comboId) { }
    public override void ClearContent() => throw new NotImplementedException();
    public override int GetEstimatedScore() => 200;
    public override int GetNeighbourEstimatedScore() => 0;
    public override CellKind GetCellKind() => CellKind.Jelly1;
}
