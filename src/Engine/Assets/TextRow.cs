/*
 * Splits a row of a text table into cells only when asked and keeps the answers: the key needs the
 * row only up to its first comma outside quotes, the cells need all of it.
 */
using System.Text;

namespace Glow;

/// <summary>A row of a <see cref="TextTable"/>. It is read only as far as it is asked.</summary>
public sealed class TextRow(int line, ReadOnlyMemory<char> written)
{
    public int Line => line;
    public string Key => field ??= Read(most: 1)[0];
    public List<string> Cells => field ??= Read(int.MaxValue);

    /// <summary>False for a key that stands alone.</summary>
    public bool HasTexts => written.Span.Contains(',');

    public void Deconstruct(out int number, out List<string> cells) => (number, cells) = (line, Cells);

    List<string> Read(int most)
    {
        var row = written.Span;
        var cells = new List<string>();
        var cell = new StringBuilder();
        bool isQuoted = false;
        for (int i = 0; i < row.Length && cells.Count < most; i++)
        {
            char letter = row[i], next = i + 1 < row.Length ? row[i + 1] : '\0';
            // Inside quotes a doubled quote is one quote, and i++ skips its second half so that it
            // closes nothing: a,"b, ""c""" gives the cells a and b, "c".
            if (letter == '\\' && next == 'n' || letter == '"' && isQuoted && next == '"')
            {
                cell.Append(letter == '"' ? '"' : '\n');
                i++;
            }
            else if (letter == '"')
            {
                if (!isQuoted) cell.Clear();
                isQuoted = !isQuoted;
            }
            else if (letter == ',' && !isQuoted)
            {
                cells.Add(cell.ToString());
                cell.Clear();
            }
            else
                cell.Append(letter == '\r' ? '\n' : letter);
        }
        // The last cell has no comma after it, so it is added here. An empty row still gives one
        // cell, which Key relies on.
        if (cells.Count < most) cells.Add(cell.ToString());
        return cells;
    }
}
