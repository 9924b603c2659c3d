using System.Collections;

namespace Mirelglow;

public enum VillageStage { Ruins, Sites, Standing }

/// <summary>A village at some stage, to look at and to measure without paying or waiting for it.</summary>
public static class MadeUpVillage
{
    const int Places = 9, SecondsOfProduction = 2400;

    /// <summary>Those of all places, as templates.</summary>
    public static IEnumerable<BuildingSlot> Slots =>
        Enumerable.Range(1, Places).SelectMany(place =>
            Assets.Load<SceneObject>($"village/places/{place}")!.AllInChildren<BuildingSlot>(inactiveToo: true));

    /// <summary>Waits for the first frame: before it a window's clock has no time.</summary>
    public static IEnumerator PutAllRoutine(VillageStage stage)
    {
        yield return null;
        Put(Slots, stage);
        foreach (var slot in Slots) The.buildingManager.GetSlot(slot.slotId)?.SyncState();
    }

    /// <summary>Only the save is changed: a slot shows it when its scene starts.</summary>
    public static void Put(IEnumerable<BuildingSlot> slots, VillageStage stage)
    {
        foreach (var slot in slots) Put(slot.slotId, slot.allowedBuildings[0], stage);
    }

    public static BuildingProgress? Put(int slotId, BuildingKind kind, VillageStage stage)
    {
        var buildings = The.buildingManager.GetAllBuildingProgresses()!;
        buildings.Remove(slotId);
        if (stage == VillageStage.Ruins) return null;
        var building = buildings[slotId] =
            new BuildingProgress(slotId, kind, stage == VillageStage.Sites ? 1 : The.buildingSetup.GetBuildingConfig(kind)!.levels.Length);
        building.GotoState(stage == VillageStage.Sites ? BuildingStateKind.Construction : BuildingStateKind.ConstructionDone);
        foreach (var run in building.productions ?? [])
        {
            run.lastProductionTime -= SecondsOfProduction;
            run.nextProductionTime -= SecondsOfProduction;
        }
        return building;
    }
}
