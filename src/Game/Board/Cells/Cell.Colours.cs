namespace Mirelglow;

public sealed partial class Cell
{
    /// <summary>The square in which a piece that comes in here will rest.</summary>
    public Cell GetPossibleTargetCellForCandy() => throw new NotImplementedException();
    /// <summary>A colour that completes a line here, or none.</summary>
    public ColorKind GetColorForBestMatch() => throw new NotImplementedException();
    public ColorKind GetColorWithoutBestCombo() => throw new NotImplementedException();
}
