/*
 * Describes the water on the board: where it enters and leaves, which squares let it through and
 * what it has reached. A level has water when it lists at least one gate.
 */
namespace Mirelglow;

public partial class GameLogic
{
    [NotStored] public Gate? inputGate, outputGate;
    [NotStored] public SceneObject? inputGateGO, outputGateGO;
    [NotStored] public bool waterReachedFinish;
    /// <summary>
    /// Empty until it is given a size, so no index is valid before that.
    /// </summary>
    [NotStored] public bool[] checkpointUsed = [];
    /// <summary>Squares around the board that water can fill.</summary>
    [NotStored] public int waterAddXbefore = 1, waterAddYbefore = 1, waterAddXafter = 1, waterAddYafter = 1;

    /// <summary>
    /// False without a level too, so it can be asked at any time.
    /// </summary>
    public static bool IsWaterMechanics => The.level is { gate.Count: > 0 };

    void PrepareWaterGates() => throw new NotImplementedException();
    public bool IsInputGate(Gate gate) => gate == inputGate;
    /// <summary>
    /// Compares with inputGate, not outputGate: each gate that is not the entrance counts as an
    /// exit.
    /// </summary>
    public bool IsOutputGate(Gate gate) => gate != inputGate;
    public bool IsWaterPassable(int x, int y) => throw new NotImplementedException();
    public bool IsAllowedWaterFlow(int x, int y, GravityDirection dir) => throw new NotImplementedException();
    public void OnWaterFlood(int x, int y) => throw new NotImplementedException();
    public Gate? GetReachedGateByWater(bool input) => throw new NotImplementedException();
    public bool IsAvailableForCorners(int x, int y) => throw new NotImplementedException();
}
