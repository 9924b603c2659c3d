namespace Mirelglow;

/// <summary>Blooms when the square beside it is flooded.</summary>
public sealed class FlowerDryCandy : Obstacle
{
    [NotStored] public bool flooded;

    public override ItemKind GetKind() => flooded ? ItemKind.FlowerFlooded : ItemKind.FlowerDry;
}
