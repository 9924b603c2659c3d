namespace Mirelglow;

/// <summary>Collected when water reaches it.</summary>
public sealed class HarvestWaterCandy : Obstacle
{
    public override ItemKind GetKind() => ItemKind.HarvestWater;
    public override bool CanPassWater() => true;
}
