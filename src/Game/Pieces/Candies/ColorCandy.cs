namespace Mirelglow;

/// <summary>A piece with one colour.</summary>
public abstract class ColorCandy : BaseColorCandy
{
    [NotStored] public ColorKind Color;

    public void ManualStart(Cell cell, ColorKind color)
    {
        Color = color;
        ManualStart(cell);
    }

    public override ColorKind GetColor() => Color;
    public override bool FitColor(ColorKind checkColor) => !killed && !needToKill && checkColor == Color;
    public override void CheckBurnPrivate(bool forced) => throw new NotImplementedException();
    public override bool CanBurn() => throw new NotImplementedException();
    public override bool CanBurnLine(bool checkReady) => GetBurnLineLength(checkReady) > 2;
    public override int GetBurnLineLength(bool checkReady) => throw new NotImplementedException();
    public override List<CandyObject> GetBurnAffectedPieces() => throw new NotImplementedException();
    public override bool ActivateOnSwapPrivate(CandyObject b) => false;
    public void BringToFrontRenderer() => throw new NotImplementedException();
}
