using System.Text.RegularExpressions;
using Glow;

namespace ContentTool;

/// <summary>
/// Puts each text, in each language for which the machine has a font, on the labels that are known to show it. What code puts on
/// other labels is tried when the game draws all its popups.
/// </summary>
public static partial class TextFitCheck
{
    // "{0:ход|хода|ходов}": the last form is the longest, or nearly so.
    [GeneratedRegex(@"\{\d+:(?:[^|}]*\|)+([^}]*)\}")]
    private static partial Regex WordForms { get; }

    /// <summary>In the running host, with the game's fonts and pictures.</summary>
    public static void Run(ContentFolder content, TextSources texts, Func<string, Writing> writingOf, Report report)
    {
        var languages =
            texts.Languages.Where(language => texts[language].Values.Take(50).All(text => Font.Default.CanShow(text.Text))).ToList();
        foreach (string language in texts.Languages.Except(languages))
            Console.WriteLine($"Whether {language} fits was not tried: there is no font for it.");
        var writings = languages.ToDictionary(static language => language, writingOf);
        foreach (var (component, node) in content.MakeAllComponents())
        {
            if (component.Get<LabelWidget>() is not { } label) continue;
            foreach (string language in languages)
                foreach (var text in ShownBy(component, texts[language]))
                {
                    (Font.Writing, label.Text) = (writings[language], WordForms.Replace(text.Text, "$1"));
                    if (label.IsLegible) continue;
                    report.Error(text.File, text.Line, $"text '{text.Key}' is too long for its label of {label.Width} x {label.Height} "
                        + $"({Path.GetFileName(node.File)}:{node.Line}): \"{text.Text.ReplaceLineEndings(" ")}\"");
                }
        }
    }

    static IEnumerable<WrittenText> ShownBy(Component component, Dictionary<string, WrittenText> texts) => component switch
    {
        Localize localize when texts.TryGetValue(localize.Key, out var text) => [text],
        ShowsTexts family => texts.Values.Where(text => Regex.IsMatch(text.Key, $"^(?:{family.Keys})$")),
        _ => [],
    };
}
