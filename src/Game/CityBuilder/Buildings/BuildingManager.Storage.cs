namespace Mirelglow;

public sealed partial class BuildingManager
{
    /// <summary>The same for every kind; each warehouse that stands adds to it.</summary>
    public int GetResourceCapacity(CollectibleKind kind) => The.buildingSetup.GetResourceCapacityInitial()
        + The.buildingSetup.GetResourceCapacityPerWarehouse() * GetBuildingCountOfType(BuildingKind.Warehouse);

    /// <summary>
    /// How much of the amount there is room for. Below 0 when the player holds more than fits, for levels give beyond the limit.
    /// </summary>
    public int CorrectResourceAmount(CollectibleKind kind, int amount)
    {
        if (amount < 1) return amount;
        int room = GetResourceCapacity(kind) - CitybuilderInterface.GetCollectibleCount(kind);
        if (amount <= room) return amount;
        The.gameEventManager.Fire(new GameEventResourceLimit(SpellKind.None));
        return room;
    }
}
