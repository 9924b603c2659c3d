namespace Mirelglow;

/// <summary>Builds, upgrades and runs the buildings, and joins their records in the save to the slots of the map that is shown.</summary>
public sealed partial class BuildingManager
{
    readonly SlotRegistry registry = new(nameof(BuildingManager));
    readonly Dictionary<int, BuildingSlot> buildingSlots = [];
    readonly List<BuildingProgress> walked = [];

    public void RegisterSlot(BuildingSlot slot) =>
        registry.Add(buildingSlots, slot, ref slot.slotId, "undefined slot id", "already contains a slot");

    public void UnregisterSlot(BuildingSlot slot) => registry.Remove(buildingSlots, slot.slotId, "unknown slot");

    /// <summary>None while its map is not shown.</summary>
    public BuildingSlot? GetSlot(int slotId) => buildingSlots.GetValueOrDefault(slotId).Alive();

    public List<BuildingSlot> GetSlotsOfType(BuildingKind kind) =>
        [.. buildingSlots.Values.Where(slot => slot.Alive()?.buildingKind == kind)];

    /// <summary>None before a save is loaded.</summary>
    public Dictionary<int, BuildingProgress>? GetAllBuildingProgresses() => The.progress?.citybuilderProgress.buildings;
    IEnumerable<BuildingProgress> Buildings => GetAllBuildingProgresses()?.Values.AsEnumerable() ?? [];

    /// <summary>None while nothing was built there.</summary>
    public BuildingProgress? GetBuildingProgress(int slotId) => GetAllBuildingProgresses()?.GetValueOrDefault(slotId);

    public void RegisterBuildingProgress(BuildingProgress building) =>
        registry.Add(GetAllBuildingProgresses(), building, ref building.slotId, "undefined slot id", "already contains a slot");

    public void UnregisterBuildingProgress(BuildingProgress building) =>
        registry.Remove(GetAllBuildingProgresses(), building.slotId, "unknown slot");

    public int GetCountOfConstructedBuildings() => Buildings.Count(building => building.state != BuildingStateKind.Construction);

    public int GetBuildingCountOfType(BuildingKind kind) =>
        Buildings.Count(building => building.buildingKind == kind && building.state != BuildingStateKind.Construction);

    public List<BuildingProgress> GetBuildingProgressesByBuildingKind(BuildingKind kind) =>
        [.. Buildings.Where(building => building.buildingKind == kind)];

    public bool HasBuildingProgressByBuildingKind(BuildingKind kind) => Buildings.Any(building => building.buildingKind == kind);

    public bool IsConstructed(int slotId) =>
        GetBuildingProgress(slotId) is { state: not (BuildingStateKind.Construction or BuildingStateKind.ConstructionDone) };

    /// <summary>The rubies that the buildings make a video of that place worth; 0 for none.</summary>
    public int GetVideoReward(VideoAdsPlace place) => (
        from building in Buildings
        where IsConstructed(building.slotId)
        from recipe in building.GetConfig()?.GetProductions(building.level) ?? []
        from reward in The.buildingSetup.GetRecipe(recipe)?.GetProductions()?.OfType<ResourceAdReward>() ?? []
        where reward.videoAdsPlace == place
        select reward.rewardAmount).DefaultIfEmpty().Max();

    /// <summary>Takes the price, without asking whether the player has it, and begins to build. None when the slot is taken.</summary>
    public BuildingProgress? InitBuildingProgress(int slotId, BuildingKind buildingKind)
    {
        if (GetBuildingProgress(slotId) != null) return Refuse($"Slot {slotId} already contains BuildingProgress");
        if (FindConfig(buildingKind) == null) return null;
        var building = new BuildingProgress(slotId, buildingKind, 1);
        RegisterBuildingProgress(building);
        return PayAndBegin(building);
    }

    /// <summary>None when the building stands at its last level.</summary>
    public BuildingProgress? UpgradeBuilding(int slotId)
    {
        if (GetBuildingProgress(slotId) is not { } building) return Refuse($"Slot {slotId} contains no BuildingProgress");
        if (FindConfig(building.buildingKind) is not { } config) return null;
        if (building.level >= config.levels.Length) return Refuse("Maximum level is reached for building " + building.buildingKind);
        building.level++;
        return PayAndBegin(building);
    }

    BuildingProgress PayAndBegin(BuildingProgress building)
    {
        ConsumeConstructionRequirements(building);
        building.GotoState(building.constructionTime < 1 ? BuildingStateKind.ConstructionDone : BuildingStateKind.Construction);
        return building;
    }

    public bool FitsConstructionRequirements(BuildingKind buildingType, int level) =>
        FindConfig(buildingType) is { } config && Array.TrueForAll(config.GetConstructionRequirements(level) ?? [], need => need.Fits(1));

    public void ConsumeConstructionRequirements(BuildingProgress building)
    {
        foreach (var need in building.GetConfig()?.GetConstructionRequirements(building.level) ?? []) need.Consume(1);
    }

    /// <summary>What is being built there stands now.</summary>
    public void ForceInstantConstruction(int slotId)
    {
        if (GetBuildingProgress(slotId) is not { state: BuildingStateKind.Construction } building) return;
        building.constructionTask = null;
        building.GotoState(BuildingStateKind.ConstructionDone);
    }

    /// <summary>Once a frame while a map is shown.</summary>
    public void UpdateBuildings()
    {
        if (GetAllBuildingProgresses() is not { } buildings) return;
        // A copy: the story may answer a finished building by beginning another.
        walked.Clear();
        walked.AddRange(buildings.Values);
        foreach (var building in walked) building.Update();
    }

    static BuildingConfig? FindConfig(BuildingKind kind)
    {
        var config = The.buildingSetup.GetBuildingConfig(kind);
        if (config == null) Refuse("No BuildingConfig for " + kind);
        return config;
    }

    static BuildingProgress? Refuse(string reason)
    {
        Logger.e(LogPrefixKind.CityBuilder, reason);
        return null;
    }
}
