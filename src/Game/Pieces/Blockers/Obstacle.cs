using System.Collections;

namespace Mirelglow;

/// <summary>Stands in the way: it never moves and never matches.</summary>
public abstract class Obstacle : CandyObject
{
    public override bool CanCombo(CandyObject b, bool checkReady) => false;
    public override bool ActivateOnSwapPrivate(CandyObject b) => false;
    public override IEnumerator BurnPrivate(bool scores, bool lineBurn, int comboId) { yield break; }
    public override bool CanBurn() => false;
    public override void CheckBurnPrivate(bool forced) { }
    public override ColorKind GetColor() => ColorKind.None;
    public override bool CanMoveInternal() => false;
    public override bool CanShuffle() => false;
    public override bool CanPassWater() => false;
}
