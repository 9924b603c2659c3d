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
            foreach (string key in family.Keys)
                if (!index.HasText(key)) report.Error(FileOf(family.GetType(), code), 1, $"no text for the key '{key}'");
    }

    // A file is named for its type.
    static string FileOf(Type type, string code) =>
        Directory.Exists(code) ? Directory.EnumerateFiles(code, type.Name + ".cs", SearchOption.AllDirectories).First() : type.Name;
}
