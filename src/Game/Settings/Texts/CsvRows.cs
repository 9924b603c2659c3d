using System.Text;

namespace Mirelglow;

/// <summary>
/// Cells between commas, a row to a line. Quotes hold commas, doubled quotes and line ends together; a backslash and "n"
/// are a line end too. A row whose quotes never close is lost.
/// </summary>
static class CsvRows
{
    /// <summary>The list is filled anew for each row.</summary>
    public static IEnumerable<List<string>> Read(string table)
    {
        var cells = new List<string>();
        var cell = new StringBuilder();
        bool isQuoted = false;
        for (int start = 0; start < table.Length;)
        {
            if (!isQuoted && table[start] < ' ')
            {
                start++;
                continue;
            }
            int end = table.AsSpan(start).IndexOfAny('\r', '\n') is var length and >= 0 ? start + length : table.Length;
            ReadLine(table.AsSpan(start, end - start), cells, cell, ref isQuoted);
            start = end + 1;
            if (isQuoted)
            {
                cell.Append('\n');
                continue;
            }
            Close(cells, cell);
            yield return cells;
            cells.Clear();
        }
    }

    static void ReadLine(ReadOnlySpan<char> line, List<string> cells, StringBuilder cell, ref bool isQuoted)
    {
        for (int i = 0; i < line.Length; i++)
        {
            char letter = line[i], next = i + 1 < line.Length ? line[i + 1] : '\0';
            if (letter == '\\' && next == 'n')
            {
                cell.Append('\n');
                i++;
            }
            else if (letter == '"' && isQuoted && next == '"')
            {
                cell.Append('"');
                i++;
            }
            else if (letter == '"')
            {
                if (!isQuoted) cell.Clear();
                isQuoted = !isQuoted;
            }
            else if (letter == ',' && !isQuoted)
                Close(cells, cell);
            else
                cell.Append(letter);
        }
    }

    static void Close(List<string> cells, StringBuilder cell)
    {
        cells.Add(cell.ToString());
        cell.Clear();
    }
}
