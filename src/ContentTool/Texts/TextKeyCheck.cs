using System.Reflection;
using Glow;

namespace ContentTool;

/// <summary>Finds keys without a text among those that the game puts together. The compiler finds those that its code writes out.</summary>
public static class TextKeyCheck
{
    /// <param name="code">The game's folder of code.</param>
    public static void Run(Assembly game, string code, IContentIndex index, Report report)
    {
        foreach (var family in GameCheck.OneOfEach<IComposedTextKeys>(game))
            foreach (string key in family.Keys.Where(key => !index.HasText(key)))
            {
                string file = FileOf(family.GetType(), code);
                report.Error(file, LineOf(key, file, game), $"no text for the key '{key}'");
            }
    }

    /// <summary>The line that puts the key together: it holds the key's first word, or names the enumeration with that member.</summary>
    static int LineOf(string key, string file, Assembly game)
    {
        string[] lines = File.Exists(file) ? File.ReadAllLines(file) : [];
        string[] signs =
        [
            .. Enumerable.Range(1, key.Length).Reverse().SelectMany(length => new[] { $"\"{key[..length]}\"", $"\"{key[..length]}{{" }),
            .. game.GetTypes().Where(type => type.IsEnum && Enum.IsDefined(type, key)).Select(type => $"<{type.Name}>"),
        ];
        return 1 + signs.Select(sign => Array.FindLastIndex(lines, line => line.Contains(sign))).FirstOrDefault(static line => line >= 0);
    }

    // A file is named for its type.
    static string FileOf(Type type, string code) =>
        Directory.Exists(code) ? Directory.EnumerateFiles(code, type.Name + ".cs", SearchOption.AllDirectories).First() : type.Name;
}
