using Glow;

namespace ContentTool;

/// <summary>A text as it is written in a file.</summary>
public sealed record WrittenText(string Key, string Text, string File, int Line);

/// <summary>
/// The texts of content/texts by language and key. A subsystem's table names the keys; "languages" holds a table for each translation.
/// </summary>
public sealed class TextSources
{
    public const string Translations = "languages";

    readonly OrderedDictionary<string, Dictionary<string, WrittenText>> languages = [];

    public TextSources(string folder)
    {
        foreach (string file in TablesIn(folder).Concat(TablesIn(Path.Combine(folder, Translations))))
        {
            var rows = TextTable.Rows(File.ReadAllText(file)).ToList();
            foreach (var (column, language) in (rows.FirstOrDefault()?.Cells ?? []).Index().Skip(1))
            {
                languages.TryAdd(language, []);
                foreach (var (line, cells) in rows.Skip(1))
                    if (cells[0] != "" && cells.ElementAtOrDefault(column) is { Length: > 0 } text)
                        languages[language][cells[0]] = new WrittenText(cells[0], text, file, line);
            }
        }
    }

    /// <summary>The first is the one in which texts are written first.</summary>
    public IReadOnlyList<string> Languages => languages.Keys;

    public Dictionary<string, WrittenText> this[string language] => languages[language];

    public static IEnumerable<string> TablesIn(string folder) => FilesIn(folder, "*.csv");

    /// <summary>The words that no line tears, for each language without blanks.</summary>
    public static IEnumerable<string> WordListsIn(string folder) => FilesIn(folder, "WORDS-*.txt");

    static IEnumerable<string> FilesIn(string folder, string pattern) =>
        Directory.Exists(folder) ? Directory.GetFiles(folder, pattern).Order(StringComparer.Ordinal) : [];
}
