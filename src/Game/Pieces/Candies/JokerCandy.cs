namespace Mirelglow;

/// <summary>Counts as any colour.</summary>
public sealed class JokerCandy : BaseColorCandy
{
    public override ItemKind GetKind() => ItemKind.Joker;
    public override ColorKind GetColor() => ColorKind.None;
    public override bool FitColor(ColorKind checkColor) => true;
    public override bool ActivateOnSwapPrivate(CandyObject b) => false;
    public override bool CanBurn() => throw new NotImplementedException();
    public override void CheckBurnPrivate(bool forced) => throw new NotImplementedException();
    public override bool CanBurnLine(bool checkReady) => GetBurnLineLength(checkReady) > 2;
    public override int GetBurnLineLength(bool checkReady) => throw new NotImplementedException();
    public override List<CandyObject> GetBurnAffectedPieces() => throw new NotImplementedException();
}
