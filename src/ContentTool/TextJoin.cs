using System.Text;
using Glow;

namespace ContentTool;

/// <summary>Each subsystem writes its texts in a file of its own; the game reads them as one table.</summary>
public static class TextJoin
{
    const string Joined = "Localization.csv";

    // The game reads it beside the joined table, and a server may renew either of the two.
    const string Apart = "EngineLocalization.csv";

    public static void Build(string from, string to)
    {
        if (!Directory.Exists(from)) return;
        if (File.Exists(Path.Combine(from, Apart))) SafeFile.Copy(Path.Combine(from, Apart), Path.Combine(to, Apart));
        var tables = Directory.GetFiles(from, "*.csv").Where(file => Path.GetFileName(file) != Apart).Order(StringComparer.Ordinal);
        byte[] joined = Encoding.UTF8.GetBytes(Join(tables.Select(File.ReadAllText)));
        Directory.CreateDirectory(to);
        if (joined.Length == 0) File.Delete(Path.Combine(to, Joined));
        else SafeFile.Write(Path.Combine(to, Joined), stream => stream.Write(joined));
    }

    /// <summary>Columns are matched by the language that heads them; a table may lack some.</summary>
    public static string Join(IEnumerable<string> tables)
    {
        var read = tables.Select(table => TextTable.Rows(table).Select(row => row.Cells).ToList()).Where(rows => rows.Count > 0).ToList();
        if (read.Count == 0) return "";
        string[] languages = [.. read.SelectMany(rows => rows[0].Skip(1)).Distinct()];
        var text = new StringBuilder();
        Append([read[0][0][0], .. languages]);
        foreach (var rows in read)
        {
            int[] columns = [0, .. languages.Select(language => rows[0].IndexOf(language, 1))];
            foreach (var cells in rows.Skip(1).Where(cells => cells[0] != ""))
                Append(columns.Select(column => cells.ElementAtOrDefault(column) ?? ""));
        }
        return text.ToString();

        void Append(IEnumerable<string> cells) => text.AppendJoin(',', cells.Select(Quoted)).Append('\n');
    }

    static string Quoted(string cell) => $"\"{cell.Replace("\"", "\"\"").Replace("\n", "\\n")}\"";
}
