/*
 * Moves the building of one slot to a stored state when its wait is over, and until then passes
 * the seconds left to the slot's progress bar.
 */
namespace Mirelglow;

/// <summary>Brings a building to another state when its time has come: the construction timer.</summary>
public sealed class TaskBuildingGotoState : TaskProcess
{
    [Json] public int slotId;
    [Json] public BuildingStateKind state;

    public TaskBuildingGotoState() { }

    public TaskBuildingGotoState(int wait, int slotId, BuildingStateKind state) : base(wait)
    {
        this.slotId = slotId;
        this.state = state;
    }

    public override void OnContinue()
    {
        // Only construction has a bar to feed. The slot may be absent, and then there is just
        // nothing to draw.
        if (state == BuildingStateKind.ConstructionDone)
            The.buildingManager.GetSlot(slotId)?.ShowProgressConstructingInTime(GetSecondsLeft());
    }

    public override void OnDone()
    {
        Logger.d(LogPrefixKind.CityBuilder, $"TaskBuildingGotoState[{state}]: done {Utils.GetUnixTime()}");
        // Works on the record, not on the slot, so the state changes even if the map does not show
        // the building.
        if (The.buildingManager.GetBuildingProgress(slotId) is { } building) building.GotoState(state);
        else Logger.e(LogPrefixKind.CityBuilder, $"TaskBuildingGotoState[{state}]: no progress {slotId}");
    }
}
