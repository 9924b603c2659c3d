using System.Numerics;

namespace Mirelglow;

public partial class GameLogic
{
    /// <summary>None without pictures for it.</summary>
    [NotStored] public BoardFrame? frame;

    /// <summary>The frame around the field, and the gates of the water.</summary>
    public void SetupSectionArt()
    {
        var level = The.level!;
        if (level.levelParameters is { } place) StretchWater(place);
        if (GamePrefabs.instance?.cornersPrefab.Alive() is { corners.corners.Length: > 0 } pictures)
        {
            frame = new BoardFrame(this, pictures);
            frame.Lay();
        }
        if (waterFlow != null) BeginWater(level);
    }

    // Water springs far above a place's first level and runs on far below its last, and the view goes along. In squares.
    void StretchWater(LevelParameters place)
    {
        if (place.index == 1) waterAddYbefore = initialScrollShift = 15;
        if (place.index != The.campaigns.GetLevelCount(place.campaign)) return;
        (waterAddYafter, outroScrollOffset) = (17, 7);
        levelFinishTimer = 5;
    }

    void BeginWater(LevelConfig level)
    {
        waterFlow!.ManualStart(Columns, Rows, waterAddXbefore, waterAddYbefore, waterAddXafter, waterAddYafter, IsWaterPassable);
        foreach (var gate in level.gate)
        {
            if (gate == null) continue;
            if (IsInputGate(gate))
            {
                // The spring may lie far above; the gate stands at the board.
                gate.GetShiftedCoords(Columns, Rows, waterAddXbefore, waterAddYbefore, out int x, out int y);
                waterFlow.Add(x, y, gate.side);
                inputGateGO = AddGate(GamePrefabs.instance?.inputGate, gate);
            }
            else outputGateGO = AddGate(GamePrefabs.instance?.outputGate, gate);
        }
    }

    SceneObject? AddGate(SceneObject? template, Gate gate)
    {
        gate.GetShiftedCoords(Columns, Rows, 1, 1, out int x, out int y);
        var made = AddChild(template, Cell.GetTargetPosition(x, y));
        // The pictures show water that runs down: into the board from above, out of it below.
        bool isReversed = IsInputGate(gate) != (gate.side == GateSide.Up);
        if (made != null) made.LocalRotation = gate.GetRotation() * Turn.Euler(0, 0, isReversed ? 180 : 0);
        return made;
    }
}
