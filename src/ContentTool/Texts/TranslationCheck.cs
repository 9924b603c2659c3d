using System.Text.RegularExpressions;
using Glow;

namespace ContentTool;

/// <summary>
/// Holds each language against the first: the same keys, and in each text the same places for values and the same pictures.
/// </summary>
public static partial class TranslationCheck
{
    // "{0}", "%PRODUCT%", "$level$", and in brackets the pictures and colours.
    [GeneratedRegex(@"\{\d+[^}]*\}|%[A-Z_]+%|\$\w+\$|\[[^\]\s]+\]")]
    private static partial Regex Placeholder { get; }

    public static void Run(string folder, Report report)
    {
        foreach (string file in TextSources.TablesIn(Path.Combine(folder, TextSources.Translations))) TextTable.Check([file], report.Error);
        var texts = new TextSources(folder);
        foreach (string language in texts.Languages.Skip(1)) Compare(texts[texts.Languages[0]], texts[language], language, report);
    }

    static void Compare(Dictionary<string, WrittenText> originals, Dictionary<string, WrittenText> translations,
        string language, Report report)
    {
        foreach (var original in originals.Values)
        {
            if (!translations.TryGetValue(original.Key, out var translation))
                report.Error(original.File, original.Line, $"text '{original.Key}' is missing in {language}");
            else if (Placeholders(translation) != Placeholders(original))
                report.Error(translation.File, translation.Line,
                    $"text '{original.Key}' in {language} holds '{Placeholders(translation)}' and must hold '{Placeholders(original)}'");
        }
        foreach (var stray in translations.Values.Where(translation => !originals.ContainsKey(translation.Key)))
            report.Error(stray.File, stray.Line, $"text '{stray.Key}' translates nothing");
    }

    static string Placeholders(WrittenText written) =>
        string.Join(' ', Placeholder.Matches(written.Text).Select(match => match.Value).Distinct().Order(StringComparer.Ordinal));
}
