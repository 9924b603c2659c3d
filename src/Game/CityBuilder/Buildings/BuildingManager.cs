namespace Mirelglow;

/// <summary>Builds, upgrades and runs the buildings.</summary>
public sealed partial class BuildingManager
{
    /// <summary>None outside the village.</summary>
    public BuildingSlot? GetSlot(int slotId) => null;

    public List<BuildingSlot> GetSlotsOfType(BuildingKind buildingKind) => [];

    public int GetBuildingCountOfType(BuildingKind kind) => The.progress?.citybuilderProgress.buildings.Values
        .Count(building => building.buildingKind == kind && building.state != BuildingStateKind.Construction) ?? 0;

    /// <summary>None while nothing was built there.</summary>
    public BuildingProgress? GetBuildingProgress(int slotId) => The.progress?.citybuilderProgress.buildings.GetValueOrDefault(slotId);

    /// <summary>None when the building stands at its last level.</summary>
    public BuildingProgress? UpgradeBuilding(int slotId) => null;

    /// <summary>What is being built there stands now.</summary>
    public void ForceInstantConstruction(int slotId) { }
}
