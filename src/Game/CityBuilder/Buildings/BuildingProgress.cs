namespace Mirelglow;

public enum BuildingStateKind
{
    None = 0,
    Construction = 1,
    /// <summary>Waits for a tap unless the kind finishes by itself.</summary>
    ConstructionDone = 2,
    RegularProduction = 21,
    RegularProductionDone = 22,
    Ready = 30,
    Production = 31,
    ProductionDone = 32,
    Destroyed = 41,
    /// <summary>An obstacle that was cleared away.</summary>
    Removed = 42,
}

/// <summary>How a construction was finished.</summary>
public enum ConstructionScenario { None = 0, Free = 1, Gold = 2, FriendHelp = 3 }

/// <summary>What stands on one slot of the village and how far it is.</summary>
public sealed partial class BuildingProgress : IRecord, IAfterReading
{
    [Json] public BuildingKind buildingKind;
    /// <summary>From 1.</summary>
    [Json] public int level = -1;
    [Json] public int slotId = -1;
    [Json] public Task? constructionTask;
    [Json] public BuildingStateKind state;
    [Json] public List<RecipeProgress>? productions;
    [Json] public ConstructionScenario constructionScenario = ConstructionScenario.Free;

    public delegate void StateChangeHandler(int slotId, BuildingKind buildingKind, BuildingStateKind newState, BuildingStateKind oldState);

    sealed class Events
    {
        public StateChangeHandler? BuildingStateChange;
    }

    public static event StateChangeHandler OnBuildingStateChange
    {
        add => Host.Current.State<Events>().BuildingStateChange += value;
        remove => Host.Current.State<Events>().BuildingStateChange -= value;
    }

    public BuildingProgress() { }

    public BuildingProgress(int slotId, BuildingKind buildingKind, int level)
    {
        this.slotId = slotId;
        this.buildingKind = buildingKind;
        this.level = level;
    }

    /// <summary>A run of an unknown kind reads as none, and one of an unknown recipe could never be collected.</summary>
    public void OnDeserialized() => productions?.RemoveAll(run => run?.GetConfig() == null);
}
