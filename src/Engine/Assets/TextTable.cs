namespace Glow;

/// <summary>Text tables as the content check sees them: rows of cells between commas, the key first.</summary>
public static class TextTable
{
    public static IEnumerable<string> Keys(string table) => Rows(table).Skip(1).Select(row => row.Cells[0]).Where(key => key != "");

    /// <summary>Reports keys that stand twice, cells without a language and keys without a text in the first language.</summary>
    public static void Check(string file, ContentFault fault)
    {
        var lines = new Dictionary<string, int>(StringComparer.Ordinal);
        int languages = 0;
        foreach (var (line, cells) in Rows(File.ReadAllText(file)))
        {
            string key = cells[0];
            if (languages == 0)
                languages = cells.Count - 1;
            else if (cells.Count - 1 > languages)
                fault(file, line, $"text '{key}' has {cells.Count - 1} cells for {languages} languages: put a text with commas in quotes");
            else if (key != "" && (cells.Count < 2 || cells[1] == ""))
                fault(file, line, $"text '{key}' is empty in the first language");
            if (key != "" && !lines.TryAdd(key, line))
                fault(file, line, $"text '{key}' stands here twice, first in line {lines[key]}");
        }
    }

    /// <summary>Keys that have no text yet in a language of the table. Players then read the first language.</summary>
    public static IEnumerable<(string Language, string Key)> Gaps(string table)
    {
        List<string>? languages = null;
        foreach (var (_, cells) in Rows(table))
        {
            if (languages == null)
                languages = cells;
            else if (cells[0] != "")
                for (int i = 1; i < languages.Count; i++)
                    if (i >= cells.Count || cells[i] == "")
                        yield return (languages[i], cells[0]);
        }
    }

    /// <summary>A cell in double quotes may hold commas, doubled quotes and line ends.</summary>
    public static IEnumerable<(int Line, List<string> Cells)> Rows(string table)
    {
        var cells = new List<string>();
        var cell = new System.Text.StringBuilder();
        bool isQuoted = false;
        int line = 1, rowLine = 1;
        for (int i = 0; i <= table.Length; i++)
        {
            char letter = i < table.Length ? table[i] : '\n';
            if (isQuoted && i < table.Length)
            {
                if (letter != '"')
                    cell.Append(letter);
                else if (i + 1 < table.Length && table[i + 1] == '"')
                    cell.Append(table[++i]);
                else
                    isQuoted = false;
            }
            else if (letter == '"')
            {
                isQuoted = true;
                cell.Clear();
            }
            else if (letter is ',' or '\n')
            {
                cells.Add(cell.ToString());
                cell.Clear();
                if (letter == '\n')
                {
                    if (cells.Count > 1 || cells[0] != "")
                        yield return (rowLine, cells);
                    cells = [];
                    rowLine = line + 1;
                }
            }
            else if (letter != '\r')
                cell.Append(letter);
            if (letter == '\n')
                line++;
        }
    }
}
