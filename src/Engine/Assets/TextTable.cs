namespace Glow;

/// <summary>
/// Tables of texts: a row to a line, cells between commas, the key first. Quotes hold commas, doubled quotes and line ends
/// together; a backslash and "n" are a line end too. A row whose quotes never close is lost.
/// </summary>
public static class TextTable
{
    public static IEnumerable<string> Keys(string table) => Rows(table).Skip(1).Select(row => row.Key).Where(key => key != "");

    /// <summary>
    /// Reports keys that stand twice, in one file or in two, cells without a language, keys without a text in the first language and
    /// quotes that never close.
    /// </summary>
    public static void Check(IEnumerable<string> files, ContentFault fault)
    {
        var firstPlaces = new Dictionary<string, string>(StringComparer.Ordinal);
        foreach (string file in files.Order(StringComparer.Ordinal)) Check(file, firstPlaces, fault);
    }

    static void Check(string file, Dictionary<string, string> firstPlaces, ContentFault fault)
    {
        int languages = 0;
        foreach (var (line, cells) in Rows(File.ReadAllText(file), FindOpen))
        {
            string key = cells[0];
            if (languages == 0)
            {
                languages = cells.Count - 1;
                continue;
            }
            if (cells.Count - 1 > languages)
                fault(file, line, $"text '{key}' has {cells.Count - 1} cells for {languages} languages: put a text with commas in quotes");
            else if (key != "" && (cells.Count < 2 || cells[1] == ""))
                fault(file, line, $"text '{key}' is empty in the first language");
            if (key != "" && !firstPlaces.TryAdd(key, $"line {line} of {Path.GetFileName(file)}"))
                fault(file, line, $"text '{key}' stands twice, first in {firstPlaces[key]}");
        }

        void FindOpen(int line) => fault(file, line, "the quotes never close, so all texts from here on are lost");
    }

    /// <summary>Only finds where each row lies, so that a large table is open at once.</summary>
    /// <param name="neverClosed">Hears the line of a row that is lost.</param>
    public static IEnumerable<TextRow> Rows(string table, Action<int>? neverClosed = null)
    {
        bool isQuoted = false;
        int line = 1, firstLine = 1, rowStart = 0;
        for (int start = 0, end; start < table.Length; start = end + 1)
        {
            end = table.AsSpan(start).IndexOfAny('\r', '\n') is var length and >= 0 ? start + length : table.Length;
            if (!isQuoted)
            {
                while (start < end && table[start] < ' ') start++;
                (firstLine, rowStart) = (line, start);
            }
            if (end < table.Length && table[end] == '\n') line++;
            isQuoted ^= table.AsSpan(start, end - start).Count('"') % 2 == 1;
            if (!isQuoted && end > rowStart) yield return new TextRow(firstLine, table.AsMemory(rowStart, end - rowStart));
        }
        if (isQuoted) neverClosed?.Invoke(firstLine);
    }
}
