namespace Mirelglow;

// Where water may go, and what it does there. The water itself is WaterFlow's.
public partial class GameLogic
{
    [NotStored] public Gate? inputGate, outputGate;
    [NotStored] public SceneObject? inputGateGO, outputGateGO;
    [NotStored] public bool waterReachedFinish;
    /// <summary>Each checkpoint helps once.</summary>
    [NotStored] public bool[] checkpointUsed = [];
    /// <summary>Squares around the board that water can fill.</summary>
    [NotStored] public int waterAddXbefore = 1, waterAddYbefore = 1, waterAddXafter = 1, waterAddYafter = 1;

    public static bool IsWaterMechanics => The.level is { gate.Count: > 0 };

    void PrepareWaterGates()
    {
        inputGate = outputGate = null;
        checkpointUsed = new bool[The.level!.checkpoints?.Count ?? 0];
        foreach (var gate in The.level.gate)
            if (gate != null)
            {
                if (gate.section < initialSectionIndex) inputGate = gate;
                else outputGate = gate;
            }
    }

    public bool IsInputGate(Gate gate) => gate == inputGate;
    public bool IsOutputGate(Gate gate) => gate != inputGate;

    /// <summary>Through squares that let it, through the gates, and freely farther away from the board.</summary>
    public bool IsWaterPassable(int x, int y)
    {
        if (GetCell(x, y) is { } cell) return cell.CanPassWater();
        if (y <= -2 || x <= -2 || x >= Columns + 2 || y >= Rows + 1 && scrollState == ScrollState.WaterOutro) return true;
        foreach (var gate in The.level!.gate)
            if (gate != null && gate.FitCoords(Columns, Rows, x, y) && (IsInputGate(gate) || gateLockCount == 0)) return true;
        return false;
    }

    public bool IsAllowedWaterFlow(int x, int y, GravityDirection dir) =>
        waterFlowRule == WaterFlowRule.Default || GetCell(x, y) is not { } cell || cell.cellConfig.gravity == dir;

    /// <summary>Water has filled this place.</summary>
    public void OnWaterFlood(int x, int y)
    {
        if (GetCell(x, y) is { } cell)
        {
            if (cell.checkpoint > 0 && cell.checkpoint < checkpointUsed.Length && !checkpointUsed[cell.checkpoint])
                ReachCheckpoint(cell.checkpoint);
            cell.CheckNeighbourFlowers();
            cell.candy?.OnWaterFlood();
            if (GetReachedGateByWater(input: false) != null)
            {
                waterReachedFinish = true;
                CheckWin();
            }
        }
        OpenGate(inputGateGO, inputGate, x, y);
        OpenGate(outputGateGO, outputGate, x, y);
    }

    /// <summary>A piece has been carried to this square: water that stands here, or for a flower beside it, meets it now.</summary>
    public void Soak(Cell cell)
    {
        if (waterFlow == null || cell.candy is not { killed: false } piece) return;
        if (IsWet(0, 0) || piece is FlowerDryCandy && Neighbours4.Any(side => IsWet(side.x, side.y))) piece.OnWaterFlood();

        bool IsWet(int dx, int dy) =>
            GetCell(cell.column + dx, cell.row + dy) is { } square && waterFlow.IsFlooded(square.column, square.row);
    }

    void ReachCheckpoint(int index)
    {
        checkpointUsed[index] = true;
        if (The.level!.checkpoints![index] is { setMoves: > 0 } checkpoint)
        {
            MoveLimit = Math.Max(MoveLimit, moves + checkpoint.setMoves);
            GameGui.Sync();
        }
        SoundUtils.PlaySound(SoundFxManager.instance?.checkpoint);
    }

    void OpenGate(SceneObject? shown, Gate? gate, int x, int y)
    {
        if (shown != null && gate?.FitCoords(Columns, Rows, x, y) == true) shown.InChildren<Animator>()?.SetBool("switch", true);
    }

    /// <summary>The gate of this kind that stands under water, if any.</summary>
    public Gate? GetReachedGateByWater(bool input)
    {
        if (waterFlow == null) return null;
        foreach (var gate in The.level!.gate)
        {
            if (gate == null || IsInputGate(gate) != input) continue;
            gate.GetShiftedCoords(Columns, Rows, 1, 1, out int x, out int y);
            if (waterFlow.IsFlooded(x, y)) return gate;
        }
        return null;
    }

    public bool IsAvailableForCorners(int x, int y) =>
        GetCell(x, y) is { cellConfig: { isAvalable: true, startItem: not ItemKind.FlowerDry } };
}
