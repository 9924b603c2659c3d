using System.Reflection;
using System.Text.RegularExpressions;
using Glow;

namespace ContentTool;

/// <summary>
/// Finds texts that the game's code asks for and no table has. A key in code is the first argument of
/// <c>Localization.Get</c> or <c>Format</c>, written out; keys that are put together are told by <see cref="IComposedTextKeys"/>.
/// </summary>
public sealed partial class TextKeyCheck(string code, IContentIndex index, Report report)
{
    static readonly string[] forms = ["Nom", "Gen", "Plu"];

    [GeneratedRegex("""\bLocalization\.(?:Get|Format)\(\s*"(?<key>[^"]+)"\s*[,)]""")]
    private static partial Regex Key { get; }

    // Before the key stand the number and perhaps its text.
    [GeneratedRegex("""\bGetUnits\([^"\n]*"(?<key>\w+)"\s*,""")]
    private static partial Regex Unit { get; }

    [GeneratedRegex("""\[TextKey\][^;="]*=\s*"(?<key>[^"]+)"\s*;""")]
    private static partial Regex MarkedField { get; }

    public void Run(Assembly? game)
    {
        foreach (string file in Directory.GetFiles(code, "*.cs", SearchOption.AllDirectories))
            if (!Path.GetRelativePath(code, file).StartsWith("obj", StringComparison.Ordinal)) Read(file);
        foreach (var family in game == null ? [] : GameCheck.OneOfEach<IComposedTextKeys>(game))
            foreach (string key in family.Keys) Ask(key, Path.Combine(code, family.GetType().Name), 0);
    }

    void Read(string file)
    {
        string text = File.ReadAllText(file);
        foreach (Match match in Key.Matches(text)) Ask(match.Groups["key"].Value, file, LineOf(text, match.Index));
        foreach (Match match in MarkedField.Matches(text))
            Ask(match.Groups["key"].Value, file, LineOf(text, match.Index));
        foreach (Match match in Unit.Matches(text))
            foreach (string form in forms) Ask(match.Groups["key"].Value + form, file, LineOf(text, match.Index));
    }

    void Ask(string key, string file, int line)
    {
        if (!index.HasText(key)) report.Error(file, line, $"no text for the key '{key}'");
    }

    static int LineOf(string text, int position) => text.AsSpan(0, position).Count('\n') + 1;
}
