/*
 * Lists the mechanics that a level uses, read from its limits, gates, item generators, further
 * goals and squares, in that order. ListMechanics is lazy and repeats a mechanic for each place
 * that has it; ListUniqueMechanics drops the repeats. Generators and squares both ask GetMechanics
 * what a piece brings in, and Mechanics adds what else stands on a square.
 */
namespace Mirelglow;

public partial class LevelConfig
{
    public override IEnumerable<MechanicKind> ListMechanics()
    {
        // Counts visible rows: 9 don't scroll, 10 do.
        if (numberOfRows >= 10) yield return MechanicKind.Scroll;
        if (IsChocolateTimer) yield return MechanicKind.ChocolateTimer;
        if (IsTimeLimit) yield return MechanicKind.TimeLimit;
        if (IsMoveLimit) yield return MechanicKind.MoveLimit;
        // Comes on top of the two above, so a level with both limits yields all three.
        if (IsTimeLimit && IsMoveLimit) yield return MechanicKind.TimeMoveLimit;
        if (ignoreComboOnMove) yield return MechanicKind.IgnoreComboOnMove;
        if (addTimeForEveryMove > 0) yield return MechanicKind.AddTimeForEveryMove;
        if (gate.Count > 0) yield return MechanicKind.Water;
        foreach (var generator in ItemGenerator)
        {
            var mechanic = generator == null ? MechanicKind.None : GetMechanics(generator.ItemKind, generator.ColorKind);
            // FixedColors is passed over for generated pieces, but Mechanics does yield it for a
            // start item.
            if (mechanic is not (MechanicKind.None or MechanicKind.FixedColors)) yield return mechanic;
            if (mechanic != MechanicKind.Harvest) yield return MechanicKind.GenerateNonHarvest;
        }
        // Covers winTargets only; the level's own WinCondition and TargetPieces aren't read here.
        foreach (var target in winTargets ?? [])
        {
            foreach (var item in target?.TargetPieces ?? [])
                if (item?.ItemKind is not (ItemKind.Harvest or ItemKind.HarvestWater)) yield return MechanicKind.TargetNonHarvest;
            if (target?.WinCondition == WinCondition.ShowTargetItems) yield return MechanicKind.ShowTargetItems;
        }
        // Reads the whole grid, not just the visible part as CountCells does. Squares outside the
        // field are skipped, so a wall or teleport there yields nothing.
        foreach (var row in rows ?? [])
            foreach (var cell in row?.cells ?? [])
                if (cell is { isAvalable: true })
                    foreach (var mechanic in Mechanics(cell)) yield return mechanic;
    }

    static IEnumerable<MechanicKind> Mechanics(CellConfig cell)
    {
        // An ordinary piece without a colour gives None and is left out.
        if (GetMechanics(cell.startItem, cell.startColor) is var mechanic and not MechanicKind.None) yield return mechanic;
        // Yielded beside the piece's own mechanic from the line above.
        if (cell.startItem is ItemKind.Creme3 or ItemKind.Creme4) yield return MechanicKind.Creme34;
        if (cell.cage) yield return MechanicKind.Cage;
        if (cell.changeling) yield return MechanicKind.Changeling;
        if (cell.collector) yield return MechanicKind.Collector;
        if (cell.wall || cell.wallHorizontal) yield return MechanicKind.Wall;
        if (cell.generator != GeneratorState.Default) yield return MechanicKind.Generator;
        if (cell.IsJelly) yield return MechanicKind.Jelly;
        // IsJelly covers these two as well, so a Jelly3 square yields both Jelly and Jelly34; a
        // moving jelly yields only its own.
        if (cell.cellKind is CellKind.Jelly3 or CellKind.Jelly4) yield return MechanicKind.Jelly34;
        if (cell.cellKind == CellKind.MovingJelly) yield return MechanicKind.MovingJelly;
        if (cell.TeleportEnabled()) yield return MechanicKind.Teleport;
        if (cell.gravity != GravityDirection.Down) yield return MechanicKind.Gravity;
    }

    /// <summary>The mechanic that a piece brings into a level.</summary>
    public static MechanicKind GetMechanics(ItemKind item, ColorKind colour) => (item, colour) switch
    {
        (ItemKind.Normal, ColorKind.None) => MechanicKind.None,
        (ItemKind.Harvest, >= ColorKind.Blue5) => MechanicKind.Harvest36,
        _ => PieceSetup.Of(item).Mechanic,
    };
}
