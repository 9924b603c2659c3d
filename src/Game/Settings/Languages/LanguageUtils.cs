using System.Text;

namespace Mirelglow;

/// <summary>Switches languages, and builds texts that depend on the language's grammar.</summary>
public static partial class LanguageUtils
{
    public static event Action? onLanguageChange { add { } remove { } }

    public static void SetLanguage(Language lang) => The.languageSetup.CurrentLanguage = lang;
    public static void UpdateLanguage() { }
    /// <summary>The player's switch: by member name, or to the next language.</summary>
    public static void ChangeLanguage(string? language = null) { }
    public static string GetShortName(Language lang) => "en";
    public static string GetGoogleLanguage() => "en";
    public static string GetFullUrlWithLanguage() => "";

    /// <summary>A duration in seconds as words: "1 hour 2 minutes 5 seconds".</summary>
    public static string ToFullStringTime(float getGameDuration) => "";
    /// <summary>The word in the form that the number needs; with a format, number and word together.</summary>
    public static string GetUnits(float num, string strNum, string key, string? format) => "";
    public static string GetUnits(float num, string key, string? format) => "";
    public static string GetGender(GenderKind gender) => "";
    public static string GenerateMyName() => "";
    public static string LocalizeFormat(string key, params object?[] args) => Localization.Format(key, args);
    public static void AppendLocalizeFormatLine(StringBuilder sb, string format, params object?[] args) { }
}
