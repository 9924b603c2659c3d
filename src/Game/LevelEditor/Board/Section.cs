namespace Mirelglow;

/// <summary>The visible part of a level's grid, and what changes whole rows and columns of it.</summary>
public sealed class Section(LevelConfig level2)
{
    List<Row?> rows => level2.rows ??= [];

    public bool CanAddRow => level2.numberOfRows < LevelRepair.MostRows && rows.Count < LevelRepair.LongestGrid;
    public bool CanAddColumn => level2.numberOfColumns < LevelRepair.MostColumns && CellsOf(0).Count < LevelRepair.LongestGrid;

    /// <summary>The squares of the visible part.</summary>
    public IEnumerable<(int Column, int Row, CellConfig Cell)> Squares =>
        from row in Enumerable.Range(0, level2.numberOfRows)
        from column in Enumerable.Range(0, level2.numberOfColumns)
        select (column, row, level2.GetCell(column, row)!);

    List<CellConfig?> CellsOf(int row) => rows[row + level2.offsetY]!.cells!;

    public void SetCell(int column, int row, CellConfig cell) => CellsOf(row)[column + level2.offsetX] = cell;

    public void AddRow(int position)
    {
        if (!CanAddRow) return;
        position += level2.offsetY;
        level2.AddRow(position);
        MoveExits(0, 1, fromRow: position);
    }

    public void RemoveRow(int position)
    {
        if (level2.numberOfRows < 2) return;
        position += level2.offsetY;
        level2.RemoveRow(position);
        MoveExits(0, -1, fromRow: position + 1);
    }

    public void AddColumn(int position)
    {
        if (!CanAddColumn) return;
        position += level2.offsetX;
        level2.numberOfColumns++;
        foreach (var row in rows) Insert(row!.cells!, LevelConfigBoard.GetDefaultCell());
        foreach (var row in level2.test?.rows ?? []) Insert(row.cells, new TestCell());
        foreach (var row in LessonRows) Insert(row.cells, new TutorialCell());
        MoveExits(1, 0, fromColumn: position);

        void Insert<T>(List<T> cells, T cell) => cells.Insert(Math.Min(position, cells.Count), cell);
    }

    public void RemoveColumn(int position)
    {
        if (level2.numberOfColumns < 2) return;
        position += level2.offsetX;
        level2.numberOfColumns--;
        foreach (var row in rows) Remove(row!.cells!);
        foreach (var row in level2.test?.rows ?? []) Remove(row.cells);
        foreach (var row in LessonRows) Remove(row.cells);
        MoveExits(-1, 0, fromColumn: position + 1);

        void Remove<T>(List<T> cells)
        {
            if (position < cells.Count) cells.RemoveAt(position);
        }
    }

    IEnumerable<TutorialRow> LessonRows => level2.tutorial.SelectMany(static step => step?.rows ?? []);

    /// <summary>A teleport names its exit by its place in the window, so the exits on squares that have moved must follow them.</summary>
    /// <param name="fromColumn">In the whole grid, like the row.</param>
    void MoveExits(int right, int down, int fromColumn = 0, int fromRow = 0)
    {
        foreach (var cell in rows.SelectMany(static row => row!.cells!))
            if (cell!.teleport is { enabled: true } exit && exit.column + level2.offsetX >= fromColumn
                && exit.row + level2.offsetY >= fromRow)
                (exit.column, exit.row) = (exit.column + right, exit.row + down);
    }

    // The drawing moves under the window: what leaves it stays in the grid and can be brought back.
    public void ShiftRight()
    {
        if (level2.offsetX == 0 && CellsOf(0).Count >= LevelRepair.LongestGrid) return;
        MoveExits(1, 0);
        if (level2.offsetX > 0) level2.offsetX--;
        else rows.ForEach(static row => row!.cells!.Insert(0, LevelConfigBoard.GetDefaultCell()));
    }

    public void ShiftLeft()
    {
        if (level2.offsetX + level2.numberOfColumns >= LevelRepair.LongestGrid) return;
        MoveExits(-1, 0);
        level2.offsetX++;
        level2.Check();
    }

    public void ShiftUp()
    {
        if (level2.offsetY + level2.numberOfRows >= LevelRepair.LongestGrid) return;
        MoveExits(0, -1);
        level2.offsetY++;
        level2.Check();
    }

    public void ShiftDown()
    {
        if (level2.offsetY == 0 && rows.Count >= LevelRepair.LongestGrid) return;
        MoveExits(0, 1);
        if (level2.offsetY > 0) level2.offsetY--;
        else rows.Insert(0, new Row(CellsOf(0).Count));
    }

    /// <summary>Nothing is kept past the grid's end: a board that was shifted there and then widened grows back the way it came.</summary>
    public void StayInGrid()
    {
        while (level2.offsetX + level2.numberOfColumns > LevelRepair.LongestGrid) ShiftRight();
        while (level2.offsetY + level2.numberOfRows > LevelRepair.LongestGrid) ShiftDown();
    }

    public void RandomizeRow(int row) => ChangeRow(row, cell =>
    {
        if (cell.startItem is ItemKind.None or ItemKind.Normal)
        {
            cell.startItem = ItemKind.Normal;
            cell.startColor = (ColorKind)Rng.Rules.Range(1, level2.numberOfColours + 1);
        }
    });

    public void ClearRow(int row) => ChangeRow(row, static cell => cell.Clear());
    public void SetDefaultRow(int row) => ChangeRow(row, static cell => cell.SetDefault());
    public void SetJellyRow(int row) => ChangeRow(row, static cell => cell.cellKind = CellKind.Jelly1);
    public void SetDummyRow(int row) => ChangeRow(row, static cell => cell.startItem = ItemKind.Dummy);

    void ChangeRow(int row, Action<CellConfig> change) => CellsOf(row).ForEach(change!);

    /// <summary>Makes room for a piece. False when it would stick out of the board.</summary>
    public bool CheckItem(int column, int row, ItemKind item)
    {
        if (item == ItemKind.None) return true;
        CandyHelper.GetCandyDimensions(item, out int width, out int height);
        if (column + width > level2.numberOfColumns || row + height > level2.numberOfRows) return false;
        foreach (var (x, y, cell) in Squares)
        {
            CandyHelper.GetCandyDimensions(cell.startItem, out int otherWidth, out int otherHeight);
            if ((x, y) != (column, row) && Crosses(column, column + width - 1, x, x + otherWidth - 1)
                && Crosses(row, row + height - 1, y, y + otherHeight - 1))
                cell.Clear();
        }
        return true;
    }

    static bool Crosses(int firstStart, int firstEnd, int secondStart, int secondEnd) =>
        Math.Max(firstStart, secondStart) <= Math.Min(firstEnd, secondEnd);

    /// <summary>A side has one gate at most: another click moves it, and the right button takes it away.</summary>
    public void PlaceGate(int column, int row, bool isOutput, bool removes)
    {
        (GateSide, int)? edge = row == 0 ? (GateSide.Up, column)
            : column == level2.numberOfColumns - 1 ? (GateSide.Right, row)
            : row == level2.numberOfRows - 1 ? (GateSide.Down, column)
            : column == 0 ? (GateSide.Left, row)
            : null;
        if (edge is not var (side, coord)) return;
        var gate = level2.gate.Find(other => other?.side == side);
        if (gate == null) level2.gate.Add(new Gate { side = side, coord = coord, section = isOutput ? 1 : -1 });
        else if (removes) level2.gate.Remove(gate);
        else gate.coord = coord;
    }
}
