namespace Mirelglow;

/// <summary>One row of a level's grid.</summary>
public sealed class Row : IRecord
{
    [Json] public List<CellConfig?>? cells;

    public Row() { }

    /// <summary>Ordinary squares; with an item they all start with it.</summary>
    public Row(int columns, ItemKind? item = null)
    {
        cells = new List<CellConfig?>(columns);
        for (int i = 0; i < columns; i++)
        {
            var cell = LevelConfigBoard.GetDefaultCell();
            if (item is { } kind) cell.startItem = kind;
            cells.Add(cell);
        }
    }
}
