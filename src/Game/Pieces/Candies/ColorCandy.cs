namespace Mirelglow;

/// <summary>A piece with one colour.</summary>
public abstract class ColorCandy : BaseColorCandy
{
    const int FrontOrder = 10;

    [NotStored] public ColorKind Color;

    public virtual void ManualStart(Cell cell, ColorKind color)
    {
        Color = color;
        ManualStart(cell);
    }

    public override ColorKind GetColor() => Color;
    public override bool FitColor(ColorKind checkColor) => !killed && !needToKill && checkColor == Color;
    public override void CheckBurnPrivate(bool forced) => CheckBurnPrivateWithColor(Color, forced);
    public override bool CanBurn() => CanBurnWithColor(Color, checkReady: false);
    public override bool CanBurnLine(bool checkReady) => GetBurnLineLength(checkReady) > 2;
    public override int GetBurnLineLength(bool checkReady) => GetMaxLine(Color, checkReady) + 1;
    public override List<CandyObject> GetBurnAffectedPieces() => [.. GetMaxLinePieces(Color, checkReady: true), this];
    public override bool ActivateOnSwapPrivate(CandyObject b) => false;

    /// <summary>A piece that goes off is drawn over the others.</summary>
    public void BringToFrontRenderer()
    {
        if (InParents<SpriteRenderer>() is { } picture)
        {
            picture.SortingLayer = SortingLayer.Effects;
            picture.SortingOrder = FrontOrder;
        }
    }
}
