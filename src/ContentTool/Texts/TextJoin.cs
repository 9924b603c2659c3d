using System.Text;

namespace ContentTool;

/// <summary>Texts are written by subsystem and by language; the game reads them as one table.</summary>
public static class TextJoin
{
    const string Joined = "Localization.csv", Corner = "LanguageEnglish";

    // The game reads it beside the joined table, and a server may renew either of the two.
    const string Apart = "EngineLocalization.csv";

    public static void Build(string from, string to)
    {
        var texts = new TextSources(from);
        var tables = texts.Languages.Take(1).SelectMany(first => texts[first].Values)
            .ToLookup(text => Path.GetFileName(text.File) == Apart ? Apart : Joined, text => text.Key);
        Directory.CreateDirectory(to);
        foreach (string words in TextSources.WordListsIn(from)) SafeFile.Copy(words, Path.Combine(to, Path.GetFileName(words)));
        foreach (string name in (ReadOnlySpan<string>)[Joined, Apart])
        {
            if (tables.Contains(name))
                SafeFile.Write(Path.Combine(to, name), stream => stream.Write(Encoding.UTF8.GetBytes(Join(texts, tables[name]))));
            else File.Delete(Path.Combine(to, name));
        }
    }

    static string Join(TextSources texts, IEnumerable<string> keys)
    {
        var table = new StringBuilder();
        Append([Corner, .. texts.Languages]);
        foreach (string key in keys)
            Append([key, .. texts.Languages.Select(language => texts[language].GetValueOrDefault(key)?.Text ?? "")]);
        return table.ToString();

        void Append(IEnumerable<string> cells) => table.AppendJoin(',', cells.Select(Quoted)).Append('\n');
    }

    static string Quoted(string cell) => $"\"{cell.Replace("\"", "\"\"").Replace("\n", "\\n")}\"";
}
