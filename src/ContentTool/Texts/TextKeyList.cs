using Glow;

namespace ContentTool;

/// <summary>The keys that code may ask for, a line for each.</summary>
public static class TextKeyList
{
    /// <summary>Leaves the file alone when it would not change: nothing need be compiled again then.</summary>
    public static void Write(string texts, string file)
    {
        var keys = TextSources.TablesIn(texts).SelectMany(static table => TextTable.Keys(File.ReadAllText(table)));
        string list = string.Join('\n', keys.Order(StringComparer.Ordinal));
        if (File.Exists(file) && File.ReadAllText(file) == list) return;
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        File.WriteAllText(file, list);
    }
}
