namespace Mirelglow;

/// <summary>Sweeps its row or column.</summary>
public class LineCandy : ColorCandy
{
    [NotStored] public LineCandyOrientation orientation;
    /// <summary>Seconds that a wave takes across the board.</summary>
    public float speedVertical = 8, speedHorizontal = 8;

    public void ManualStart(Cell cell, ColorKind color, LineCandyOrientation orientation1, bool silent) => throw new NotImplementedException();
    public override ItemKind GetKind() => ItemKind.LineCandy;
    public override ItemKind GetPreciseKind() => orientation == LineCandyOrientation.Horizontal ? ItemKind.LineHorizontal : ItemKind.LineVertical;
    public override bool CanExplodeInternal() => true;
    public override int GetEstimatedScore() => 100;
    public void StartBurnWrapped(CandyObject b, Cell origin, int comboId) => throw new NotImplementedException();
}
