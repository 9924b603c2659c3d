namespace Mirelglow;

/// <summary>A place of the village where a building can stand. Not built yet: it shows nothing and takes no tap.</summary>
public sealed class BuildingSlot : Component
{
    public int slotId;
    public BuildingKind buildingKind;

    public void OnStateChange(BuildingStateKind newState, BuildingStateKind oldState) { }
    public void RemoveBuildingConstruction() { }
    public void AddBuilding() { }
    public void ShowProgressConstructingInTime(int secondsLeft) { }
    public void ShowProgressGathering(float percent, int count) { }
    public void ShowProgressString(string text) { }
    public void StartConstruction(BuildingKind newBuildingKind) { }

    /// <summary>Says over the building what it has just given.</summary>
    public void ShowTooltip(string text, CollectibleKind kind, int amount) { }

    /// <summary>Offers what can be built here, or does what a tap on the building does.</summary>
    /// <param name="silent">The story hears of no tap.</param>
    public void TryToConstructHere(bool silent) { }
}
