/*
 * Reads and edits the grid of squares. Two kinds of position are in use: GetCell, GetTestCell and
 * CountCells take visible ones and add offsetX and offsetY, while AddRow and RemoveRow take an
 * index into rows itself. The rows of the test and of the tutorial steps run parallel to the
 * level's, so an edit must reach all three. Check fills up missing squares, and FixLevelFormat
 * rewrites old cell kinds in place.
 */
namespace Mirelglow;

public partial class LevelConfig
{
    /// <summary>The square at a visible position; none outside.</summary>
    public CellConfig? GetCell(int column, int row) =>
        column < 0 || row < 0 || column >= numberOfColumns || row >= numberOfRows ? null : rows?[row + offsetY]?.cells?[column + offsetX];

    /// <summary>Inserts a row of ordinary squares, and rows in the test and the tutorial that belong to the same grid.</summary>
    public void AddRow(int position, ItemKind? item = null)
    {
        rows ??= [];
        // The first row gives the width, since it may hold more columns than are visible; without
        // one, numberOfColumns has to do.
        int width = rows is [{ cells: { } first }, ..] ? first.Count : numberOfColumns;
        rows.Insert(position, new Row(width, item));
        // Insert accepts an index equal to Count and then appends. A shorter list is left alone,
        // because Insert would throw.
        if (test != null && test.rows.Count >= position)
            test.rows.Insert(position, new TestRow(width));
        foreach (var step in tutorial)
            if (step?.rows != null && step.rows.Count >= position)
                step.rows.Insert(position, new TutorialRow(width));
        // The visible height grows by one wherever the row went in.
        numberOfRows++;
    }

    public void RemoveRow(int position)
    {
        // Without rows, or with a visible height of 0, nothing happens.
        if (rows is not { Count: > 0 } || numberOfRows < 1) return;
        rows.RemoveAt(position);
        // Stricter than in AddRow: RemoveAt needs a row that exists, so an index equal to Count is
        // left out here.
        if (test != null && position < test.rows.Count) test.rows.RemoveAt(position);
        foreach (var step in tutorial)
            if (step?.rows != null && position < step.rows.Count)
                step.rows.RemoveAt(position);
        numberOfRows--;
    }

    /// <summary>A new, empty test on a grid like the level's.</summary>
    public void CreateTest()
    {
        // Replaces any test there was. Hidden rows are copied too, because GetTestCell adds the
        // offsets; a null row gets a test row of width 0.
        test = new Test();
        foreach (var row in rows ?? [])
            test.rows.Add(new TestRow(row?.cells?.Count ?? 0));
    }

    /// <summary>
    /// Creates the test at the first request, or anew when it has no rows. Unlike GetCell, it
    /// doesn't check the position against the visible size.
    /// </summary>
    public TestCell GetTestCell(int column, int row)
    {
        if (test is not { rows.Count: > 0 }) CreateTest();
        return test!.rows[row + offsetY].cells[column + offsetX];
    }

    /// <summary>Fills up a grid that is smaller than the visible board.</summary>
    public override void Check()
    {
        rows ??= [];
        // The grid must reach the end of the visible part: 9 rows from offsetY 2 need 11, so a
        // grid of 10 gets one more. The new rows have no cells yet; the loop below fills them.
        if (rows.Count < numberOfRows + offsetY)
        {
            Log.Warning(Owner.Name + ": rows.Count < numberOfRows - Adding missing rows");
            while (rows.Count < numberOfRows + offsetY) rows.Add(new Row());
        }
        // Goes through hidden rows as well. A row that is long enough keeps its cells, even null
        // ones.
        for (int i = 0; i < rows.Count; i++)
        {
            var cells = (rows[i] ??= new Row()).cells ??= [];
            if (cells.Count >= numberOfColumns + offsetX) continue;
            Log.Warning(Owner.Name + ": rows[].cells.Count < numberOfColumns - Adding missing columns");
            while (cells.Count < numberOfColumns + offsetX) cells.Add(GetDefaultCell());
        }
    }

    // What the goal panels show before the level starts.
    public int GetTotalNoOfJellies() => CountCells(cell => cell.isAvalable && cell.IsJelly);
    public int GetTotalNoOfChocolate() => CountCells(cell => cell.isAvalable && cell.startItem == ItemKind.Chocolate);
    public int GetTotalNoOfMovingJellies() => CountCells(cell => cell.isAvalable && cell.cellKind == CellKind.MovingJelly);
    public int GetTotalNoOfCakes() => CountCells(cell => cell.isAvalable && cell.startItem == ItemKind.Cake);
    public int GetTotalNoOfCreme() => CountCells(cell => cell.isAvalable && CandyHelper.IsCreme(cell.startItem));
    /// <summary>
    /// Flag and old item both count, so FixLevelFormat doesn't change the number.
    /// </summary>
    public int GetTotalNoOfChangelings() => CountCells(cell => cell.changeling || cell.startItem == ItemKind.NormalWithChangeling);

    /// <summary>Its place among the teleports, from 0, as the board is read.</summary>
    public int GetTeleportNumber(CellConfig entrance)
    {
        // Turns true at the entrance and stays so, which leaves only the enabled teleports before
        // it to count: the third gets 2. An entrance that isn't on the visible board gets the
        // number of them all.
        bool isPassed = false;
        return CountCells(cell => !(isPassed |= cell == entrance) && cell.isAvalable && cell.TeleportEnabled());
    }

    /// <summary>
    /// Visits visible squares row by row, left to right, and skips null ones. GetTeleportNumber
    /// relies on this order and on one call of fits for each square.
    /// </summary>
    public int CountCells(Predicate<CellConfig> fits)
    {
        int count = 0;
        for (int row = 0; row < numberOfRows; row++)
            for (int column = 0; column < numberOfColumns; column++)
                if (GetCell(column, row) is { } cell && fits(cell)) count++;
        return count;
    }

    /// <summary>Turns the cell kinds of old files into today's items and jellies. Answers whether there were any.</summary>
    public bool FixLevelFormat()
    {
        bool hasChanged = false;
        // The |= must stay: it calls FixFormat for every cell, where || would stop after the first
        // change.
        foreach (var row in rows ?? [])
            foreach (var cell in row?.cells ?? [])
                hasChanged |= cell != null && FixFormat(cell);
        return hasChanged;
    }

    static bool FixFormat(CellConfig cell)
    {
        // Remembered here, because the next line overwrites the item that tells it.
        bool hadChangeling = cell.startItem == ItemKind.NormalWithChangeling;
        if (hadChangeling) (cell.startItem, cell.changeling) = (ItemKind.Normal, true);
        (ItemKind, CellKind)? today = (int)cell.cellKind switch
        {
            3 => (ItemKind.Creme1, CellKind.Jelly2),
            4 => (ItemKind.Creme2, CellKind.Jelly2),
            5 => (ItemKind.Chocolate, CellKind.Normal),
            6 => (ItemKind.Creme1, CellKind.Normal),
            8 => (ItemKind.ChocolateGenerator, CellKind.Normal),
            _ => null,
        };
        // The cell kind has the last word on the item: an old 3 becomes Creme1 over Jelly2,
        // whatever stood there, but a changeling flag stays. None of the new values is an old one,
        // so a second run changes nothing.
        if (today is { } kinds) (cell.startItem, cell.cellKind) = kinds;
        return hadChangeling || today != null;
    }
}
