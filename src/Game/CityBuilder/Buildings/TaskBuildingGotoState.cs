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
}
