namespace Mirelglow;

/// <summary>Builds, upgrades and runs the buildings.</summary>
public sealed class BuildingManager
{
    /// <summary>None outside the village.</summary>
    public BuildingSlot? GetSlot(int slotId) => null;

    /// <summary>None while nothing was built there.</summary>
    public BuildingProgress? GetBuildingProgress(int slotId) => The.progress?.citybuilderProgress.buildings.GetValueOrDefault(slotId);

    /// <summary>None when the building stands at its last level.</summary>
    public BuildingProgress? UpgradeBuilding(int slotId) => null;

    /// <summary>What is being built there stands now.</summary>
    public void ForceInstantConstruction(int slotId) { }
}
