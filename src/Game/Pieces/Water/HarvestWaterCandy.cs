/*
 * Lets water pass and is harvested as soon as OnWaterFlood is called on it.
 */
namespace Mirelglow;

/// <summary>Collected when water reaches it.</summary>
public sealed class HarvestWaterCandy : Obstacle
{
    public override ItemKind GetKind() => ItemKind.HarvestWater;
    public override bool CanPassWater() => true;
    public override int GetScore() => ScoresSetup.harvestWaterCandyCollect;
    public override void OnWaterFlood() => Harvest();
}
