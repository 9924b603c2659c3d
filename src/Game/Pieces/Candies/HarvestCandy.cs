using System.Collections;

namespace Mirelglow;

/// <summary>Never matches; it must get to a collector.</summary>
public sealed class HarvestCandy : CandyObject
{
    [NotStored] public ColorKind Color;

    public void ManualStart(Cell cell, ColorKind color)
    {
        Color = color;
        ManualStart(cell);
    }

    public override ItemKind GetKind() => ItemKind.Harvest;
    public override ColorKind GetColor() => Color;
    public override bool CanCombo(CandyObject b, bool checkReady) => false;
    public override bool ActivateOnSwapPrivate(CandyObject b) => false;
    public override IEnumerator BurnPrivate(bool scores, bool lineBurn, int comboId) { yield break; }
    public override bool CanBurn() => false;
    public override void CheckBurnPrivate(bool forced) { }

    public override bool CheckHarvest()
    {
        if (Cell is not { collector: true }) return false;
        Harvest();
        SoundUtils.PlaySound(SoundFxManager.instance?.collectedHarvest);
        return true;
    }

    public override bool SuitableForMovingJelly() => false;
    public override bool CanShuffle() => false;
    public override int GetEstimatedScore() => 10000;
    public override int GetScore() => ScoresSetup.harvestCandyCollect;
    public override bool CanPassWater() => true;
}
