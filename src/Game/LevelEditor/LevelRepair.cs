namespace Mirelglow;

/// <summary>
/// Levels from a slot or from the server may be anything. This makes of one what the editor and the board can take; a
/// sound one stays as it is.
/// </summary>
static class LevelRepair
{
    public const int MostColumns = 12, MostRows = 40, LargestLimit = 9999;

    /// <summary>In either direction, with what has been shifted out of view.</summary>
    public const int LongestGrid = 48;

    const int MostEntries = 16, LargestCount = 9_999_999;

    /// <summary>The text brought all the squares that its size asks for.</summary>
    public static bool HasBoard(LevelConfig level) =>
        level is { numberOfColumns: >= 1 and <= MostColumns, numberOfRows: >= 1 and <= MostRows }
        && level is { offsetX: >= 0 and <= LongestGrid, offsetY: >= 0 and <= LongestGrid, rows: { } rows }
        && rows.Count >= level.offsetY + level.numberOfRows
        && rows.Skip(level.offsetY).Take(level.numberOfRows).All(row => row?.cells?.Count >= level.offsetX + level.numberOfColumns);

    public static void Mend(LevelConfig level)
    {
        MendGrid(level);
        MendRules(level);
        foreach (var row in level.rows!)
            foreach (var cell in row!.cells!) MendCell(cell!);
        MendGates(level);

        level.CheckAndFix();
        // Nobody edits these two, and saving would round the stars' factors through them.
        level.TargetScore2 = level.TargetScore3 = 0;
        if (level.levelParameters != null) return;
        level.CreateNewLevelParameters();
        level.SetCampaignIndex(Campaign.FirstCampaign, 1);
        level.SetIndexTotal(1);
    }

    /// <summary>For a level that is only played: what its author should have mended is taken out.</summary>
    public static void MakePlayable(LevelConfig level)
    {
        foreach (var (column, row, cell) in new Section(level).Squares)
        {
            if (cell.teleport is { } exit && level.GetCell(exit.column, exit.row) is not { isAvalable: true }) cell.teleport = null;
            if (cell.startItem == ItemKind.Cake && !HasRoomForCake(level, column, row)) cell.startItem = ItemKind.Normal;
        }
        // A stranger's lesson could ask for a move that is not there, and lessons cannot be left.
        level.tutorial.Clear();
        (level.test, level.levelModifiers) = (null, null);
        level.freeBoosters.RemoveAll(static booster =>
            booster is not { count: > 0 and < 100 } || !The.config.spellsInGame.Contains(booster.spellKind));
    }

    static bool HasRoomForCake(LevelConfig level, int column, int row) =>
        IsEmpty(level.GetCell(column + 1, row)) && IsEmpty(level.GetCell(column, row + 1)) && IsEmpty(level.GetCell(column + 1, row + 1));

    static bool IsEmpty(CellConfig? cell) => cell is { isAvalable: true, startItem: ItemKind.None };

    /// <summary>A board that has shrunk takes its gates along.</summary>
    public static void MendGates(LevelConfig level)
    {
        Keep(level.gate, static gate => gate.side is >= GateSide.Up and <= GateSide.Left);
        foreach (var gate in level.gate)
            gate!.coord =
                Math.Clamp(gate.coord, 0, (gate.side is GateSide.Up or GateSide.Down ? level.numberOfColumns : level.numberOfRows) - 1);
    }

    static void MendGrid(LevelConfig level)
    {
        const int Side = RuntimeLevelEditor.LongestNewSide;
        level.numberOfColumns = level.numberOfColumns < 1 ? Side : Math.Min(level.numberOfColumns, MostColumns);
        level.numberOfRows = level.numberOfRows < 1 ? Side : Math.Min(level.numberOfRows, MostRows);
        level.offsetX = Math.Clamp(level.offsetX, 0, LongestGrid - level.numberOfColumns);
        level.offsetY = Math.Clamp(level.offsetY, 0, LongestGrid - level.numberOfRows);
        Cut(level.rows ??= [], LongestGrid);
        level.Check();
        foreach (var cells in level.rows.Select(static row => row!.cells!))
        {
            Cut(cells, LongestGrid);
            for (int i = 0; i < cells.Count; i++) cells[i] ??= LevelConfigBoard.GetDefaultCell();
        }
    }

    static void MendRules(LevelConfig level)
    {
        level.numberOfColours = Math.Clamp(level.numberOfColours, 3, 6);
        level.MoveLimit = Math.Min(level.MoveLimit, LargestLimit);
        level.TimeLimit = Math.Min(level.TimeLimit, LargestLimit);
        level.TargetScore = Math.Min(level.TargetScore, LargestCount);
        level.tutorial.RemoveAll(static step =>
            step == null || step.rows?.Exists(static row => row?.cells?.Contains(null!) ?? true) == true);
        if (level.test?.rows.Exists(static row => row?.cells?.Contains(null!) ?? true) == true) level.test = null;
        Keep(level.ItemGenerator, static entry => entry is { Count: >= 0, Interval: >= 0 } && CanAppear(entry.ItemKind, entry.ColorKind));
        Keep(level.ChangelingWeights, static entry => entry.weight is >= 0 and <= LargestLimit && CanAppear(entry.candy, entry.color));
        if (level.winTargets != null) Keep(level.winTargets, static goal => goal.WinCondition != WinCondition.None);
        foreach (var goal in (List<List<ItemCount?>>)
        [
            level.TargetPieces, .. (level.winTargets ?? []).Select(static goal => goal!.TargetPieces),
        ])
            Keep(goal, static item => item.ItemKind != ItemKind.None && item.Color != ColorKind.Special);
    }

    static void MendCell(CellConfig cell)
    {
        if (!IsPiece(cell.startItem, ColorKind.None)) cell.startItem = ItemKind.Normal;
        if (!IsPiece(cell.startItem, cell.startColor)) cell.startColor = ColorKind.None;
        if (cell.startItem == ItemKind.BonusBooster && cell.bonusBooster == SpellKind.None) cell.startItem = ItemKind.Normal;
        if (!Enum.IsDefined(cell.cellKind)) cell.cellKind = CellKind.Normal;
        if (!Enum.IsDefined(cell.gravity)) cell.gravity = GravityDirection.Down;
    }

    /// <summary>During play, on one free square. A cake would crush its neighbours.</summary>
    public static bool CanAppear(ItemKind item, ColorKind colour) =>
        IsPiece(item, colour) && item != ItemKind.None && !CandyHelper.IsMultiCellCandy(item);

    // Some kinds are only counted by goals, or only come to be in play; few pieces come as elements.
    static bool IsPiece(ItemKind item, ColorKind colour)
    {
        if (item == ItemKind.None) return true;
        var piece = PieceSetup.Of(item == ItemKind.NormalWithChangeling ? ItemKind.Normal : item);
        return piece.Make != null && colour >= ColorKind.None && colour <= piece.LastColour;
    }

    static void Keep<T>(List<T?> list, Predicate<T> isSound) where T : class
    {
        list.RemoveAll(entry => entry == null || !isSound(entry));
        Cut(list, MostEntries);
    }

    static void Cut<T>(List<T> list, int longest)
    {
        if (list.Count > longest) list.RemoveRange(longest, list.Count - longest);
    }
}
