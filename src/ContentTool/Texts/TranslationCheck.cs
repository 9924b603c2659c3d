using System.Text.RegularExpressions;
using Glow;

namespace ContentTool;

/// <summary>
/// Holds each language against the first: the same keys, and in each text the same places for values and the same pictures.
/// </summary>
public static partial class TranslationCheck
{
    // "{0}", "%PRODUCT%", "$level$", and in brackets the pictures and colours. How many forms a word has differs: "{0:ход|хода|ходов}".
    [GeneratedRegex(@"\{\d+[^}]*\}|%[A-Z_]+%|\$\w+\$|\[[^\]\s]+\]")]
    private static partial Regex Placeholder { get; }

    /// <param name="isRelease">A missing translation is a fault. Otherwise it is advice: players read the first language there.</param>
    public static void Run(string folder, Report report, bool isRelease)
    {
        foreach (string file in TextSources.TablesIn(Path.Combine(folder, TextSources.Translations))) TextTable.Check([file], report.Error);
        var texts = new TextSources(folder);
        var originals = texts[texts.Languages[0]];
        foreach (string language in texts.Languages.Skip(1)) Compare(originals, texts[language], language, report);
        foreach (var original in originals.Values)
        {
            string missing = string.Join(", ", texts.Languages.Where(language => !texts[language].ContainsKey(original.Key)));
            if (missing == "") continue;
            string message = $"text '{original.Key}' is missing in {missing}";
            if (isRelease) report.Error(original.File, original.Line, message);
            else report.Advise(original.File, original.Line, message);
        }
    }

    static void Compare(Dictionary<string, WrittenText> originals, Dictionary<string, WrittenText> translations,
        string language, Report report)
    {
        foreach (var original in originals.Values)
            if (translations.TryGetValue(original.Key, out var translation) && Placeholders(translation) != Placeholders(original)
                && !(FollowsNumber(original.Key) && Placeholders(translation) == "{0}"))
                report.Error(translation.File, translation.Line,
                    $"text '{original.Key}' in {language} holds '{Placeholders(translation)}' and must hold '{Placeholders(original)}'");
        foreach (var stray in translations.Values.Where(translation => !originals.ContainsKey(translation.Key)))
            report.Error(stray.File, stray.Line, $"text '{stray.Key}' translates nothing");
    }

    // Such a word may also hold the number.
    static bool FollowsNumber(string key) => key.EndsWith("Nom", StringComparison.Ordinal)
        || key.EndsWith("Gen", StringComparison.Ordinal) || key.EndsWith("Plu", StringComparison.Ordinal);

    static string Placeholders(WrittenText written) =>
        string.Join(' ', Placeholder.Matches(written.Text).Select(match => match.Value)
            .Where(static place => !place.Contains('|')).Distinct().Order(StringComparer.Ordinal));
}
