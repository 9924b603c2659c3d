/*
 * Lets foreach walk the squares from minVisibleRow to maxVisibleRow, row after row or column after
 * column, with GetEnumerator handing out a struct that holds just a position.
 */
namespace Mirelglow;

/// <summary>The squares in view. Walking over them makes no garbage, as boards do it several times a frame.</summary>
public readonly struct VisibleCells(GameLogic board, bool byColumns)
{
    public Enumerator GetEnumerator() => new(board, byColumns);

    public struct Enumerator
    {
        readonly GameLogic board;
        readonly bool byColumns;
        int row, column;

        /// <summary>
        /// Starts one step before the first square, because foreach calls MoveNext before it reads
        /// Current.
        /// </summary>
        internal Enumerator(GameLogic board, bool byColumns)
        {
            (this.board, this.byColumns) = (board, byColumns);
            (row, column) = byColumns ? (board.minVisibleRow - 1, 0) : (board.minVisibleRow, -1);
        }

        public readonly Cell Current => board.cells[row, column];

        public bool MoveNext()
        {
            int columns = board.cells.GetLength(1);
            if (byColumns)
            {
                // With rows 3 to 5 in view, (5, 0) is followed by (3, 1).
                if (++row > board.maxVisibleRow) (row, column) = (board.minVisibleRow, column + 1);
            }
            else if (++column >= columns) (row, column) = (row + 1, 0);
            return row <= board.maxVisibleRow && column < columns;
        }
    }
}
