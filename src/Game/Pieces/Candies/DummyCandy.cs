using System.Collections;

namespace Mirelglow;

/// <summary>Falls and can be swapped, but never matches.</summary>
public sealed class DummyCandy : CandyObject
{
    public override ItemKind GetKind() => ItemKind.Dummy;
    public override ColorKind GetColor() => ColorKind.None;
    public override bool CanCombo(CandyObject b, bool checkReady) => false;
    public override bool ActivateOnSwapPrivate(CandyObject b) => false;
    public override IEnumerator BurnPrivate(bool scores, bool lineBurn, int comboId) { yield return null; }
    public override bool CanBurn() => false;
    public override void CheckBurnPrivate(bool forced) { }
    public override void Knock(int comboId) => Kill(killNeighbours: false, comboId, killJelly: true);
    public override bool CanPassWater() => true;
}
