using System.Globalization;
using System.Text;

namespace Mirelglow;

/// <summary>Switches languages, and builds texts that depend on the language's grammar.</summary>
public static class LanguageUtils
{
    sealed class Listeners
    {
        public Action? Changed;
    }

    public static readonly IReadOnlyDictionary<Language, string> ShortName = new Dictionary<Language, string>
    {
        [Language.English] = "en", [Language.Russian] = "ru", [Language.Chinese] = "zh",
        [Language.Latvian] = "lv", [Language.Spanish] = "es",
        [Language.Japanese] = "ja", [Language.Korean] = "ko", [Language.Dutch] = "nl", [Language.French] = "fr", [Language.German] = "de",
        [Language.Persian] = "fa", [Language.Polish] = "pl", [Language.Italian] = "it", [Language.Portuguese] = "pt",
    };

    public static readonly IReadOnlyDictionary<Language, string> OwnName = new Dictionary<Language, string>
    {
        [Language.English] = "English", [Language.Russian] = "Русский", [Language.Chinese] = "中文", [Language.Latvian] = "Latviešu",
        [Language.Spanish] = "Español", [Language.Japanese] = "日本語", [Language.Korean] = "한국어", [Language.Dutch] = "Nederlands",
        [Language.French] = "Français", [Language.German] = "Deutsch", [Language.Persian] = "فارسی", [Language.Polish] = "Polski",
        [Language.Italian] = "Italiano", [Language.Portuguese] = "Português",
    };

    /// <summary>After every switch, for what follows the language itself; labels follow the texts.</summary>
    public static event Action? onLanguageChange
    {
        add => Host.Current.State<Listeners>().Changed += value;
        remove => Host.Current.State<Listeners>().Changed -= value;
    }

    public static void UpdateLanguage() => Host.Current.State<Listeners>().Changed?.Invoke();

    public static void SetLanguage(Language lang) => The.languageSetup.CurrentLanguage = lang;

    /// <summary>The player's switch: by member name, or to the next language.</summary>
    public static void ChangeLanguage(string? language = null)
    {
        var next = The.languageSetup.GetNextLanguage(language);
        Localization.language = EnumText.Name(next);
        SetLanguage(next);
        UpdateLanguage();
    }

    public static List<Language> GetAllLanguages() => [.. EnumText.Values<Language>().Where(language => language > Language.All)];

    public static string GetShortName(Language lang)
    {
        if (ShortName.TryGetValue(lang, out string? name)) return name;
        Log.Error("No short name for language:" + EnumText.Name(lang));
        return "en";
    }

    public static string GetGoogleLanguage() => GetShortName(The.languageSetup.CurrentLanguage);
    public static string GetIOSLanguage() => GetGoogleLanguage();

    public static string LocalizeFormat([TextKey] string key, params ReadOnlySpan<object?> arguments) =>
        Localization.Format(key, arguments);

    public static void AppendLocalizeFormatLine(StringBuilder text, [TextKey] string key, params ReadOnlySpan<object?> arguments) =>
        text.Append(Localization.Format(key, arguments)).Append('\n');

    /// <summary>Takes a device's locale code, such as "pt_BR".</summary>
    public static void TrySetLanguage(string lang, Language defaultLanguage) => SetLanguage(lang switch
    {
        "en_US" or "en_GB" or "en" => Language.English,
        "lv_LV" or "lv" => Language.Latvian,
        "ru_RU" or "ru" => Language.Russian,
        "fr_FR" or "fr" => Language.French,
        "nl_NL" or "nl_BE" or "nl" => Language.Dutch,
        "de_DE" or "de" => Language.German,
        "fa_IR" or "fa" => Language.Persian,
        "pl_PL" or "pl" => Language.Polish,
        "es_MX" or "es" => Language.Spanish,
        "pt_BR" or "pt" => Language.Portuguese,
        _ => defaultLanguage,
    });

    /// <summary>The game's page in the platform's store.</summary>
    public static string GetFullUrlWithLanguage() => Device.Facts.Kind == PlatformKind.IOS
        ? $"{LocalSettings.Get("appStoreUrl")}/app/id{The.config.iOSAppID}"
        : $"{LocalSettings.Get("androidStoreUrl")}/store/apps/details?id={The.config.bundleID}&hl={GetGoogleLanguage()}";

    /// <summary>A duration in seconds as words: "1 hour 2 minutes 5 seconds". Parts that are 0 are left out.</summary>
    public static string ToFullStringTime(float getGameDuration)
    {
        int hours = (int)(getGameDuration / 60 / 60), minutes = (int)(getGameDuration % 3600 / 60), seconds = (int)(getGameDuration % 60);
        var parts = new List<string>();
        if (hours > 0) parts.Add(GetUnits(hours, "Hours", "{0} {1}"));
        if (minutes > 0) parts.Add(GetUnits(minutes, "Minutes", "{0} {1}"));
        if (seconds > 0 || parts.Count == 0) parts.Add(GetUnits(seconds, "Seconds", "{0} {1}"));
        return string.Join(Grammar.Current.And, parts);
    }

    /// <summary>The word in the form that the number needs. With a format, "{0}" is the number's text and "{1}" the word.</summary>
    public static string GetUnits(float num, string strNum, [TextKey("Nom", "Gen", "Plu")] string key, string? format)
    {
        var grammar = Grammar.Current;
        string word = Localization.Get(key + EnumText.Name(grammar.FormFor(Math.Abs(num))));
        if (word.Contains("{0}", StringComparison.Ordinal)) format = word;
        if (string.IsNullOrEmpty(format)) return word;
        // No line ends between a number and what it counts.
        format = format.Replace("{0} {1}", grammar.JoinsCounters ? "{0}{1}" : "{0}\u00A0{1}", StringComparison.Ordinal);
        return string.Format(CultureInfo.InvariantCulture, format, strNum, word);
    }

    public static string GetUnits(float num, [TextKey("Nom", "Gen", "Plu")] string key, string? format) =>
        GetUnits(num, Numbers.Write(num), key, format);

    /// <summary>"5 [HarvestRed1] herbs". No line ends before the word.</summary>
    public static string WithPicture(int count, string picture, string word) => $"{Numbers.Write(count)} {picture}\u00A0{word}";

    /// <summary>What a text needs to address the player: "gender" and the kind's name are the key.</summary>
    public static string GetGender(GenderKind gender) => Localization.Get("gender" + EnumText.Name(gender));

    public static string GenerateMyName() =>
        Localization.Get("UnknownNick") + Rng.Effects.Range(0, 999).ToString(CultureInfo.InvariantCulture);
}
