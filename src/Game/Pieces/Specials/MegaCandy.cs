using System.Collections;

namespace Mirelglow;

/// <summary>Takes a colour off the board, or everything.</summary>
public class MegaCandy : CandyObject
{
    public void ManualStart(Cell cell, bool silent) => throw new NotImplementedException();
    public override ItemKind GetKind() => ItemKind.Mega;
    public override ColorKind GetColor() => ColorKind.None;
    public override bool CanCombo(CandyObject b, bool checkReady) => b is NormalCandy or MegaCandy or WrappedCandy or LineCandy or JokerCandy;
    public override bool ActivateOnSwapPrivate(CandyObject b) => throw new NotImplementedException();
    public override IEnumerator BurnPrivate(bool scores, bool lineBurn, int comboId) => throw new NotImplementedException();
    public override bool CanBurn() => false;
    public override void CheckBurnPrivate(bool forced) { }
    public override bool CanExplodeInternal() => true;
    public override int GetEstimatedScore() => 150;
    public override bool CanBeKilledByMega() => false;
    public override bool CanPassWater() => true;
}
