namespace Mirelglow;

/// <summary>The languages that the game offers, and the one in use.</summary>
public sealed class LanguageSetup
{
    public Language CurrentLanguage = The.config.defaultLanguage;

    public readonly HashSet<Language> AllowedLaunguages = [.. LanguageUtils.GetAllLanguages()];

    public Language GetDefaultLanguage() => The.config.defaultLanguage;

    /// <summary>Allowed are the languages that the text table has a column for, and the machine a font.</summary>
    public bool IsLanguageAllowed(Language language) =>
        AllowedLaunguages.Contains(language) && Array.IndexOf(Localization.knownLanguages, EnumText.Name(language)) >= 0
        && Font.Default.CanShow(LettersOfOtherFonts(language));

    static string LettersOfOtherFonts(Language language) => language switch
    {
        Language.Chinese => "这",
        Language.Japanese => "ゆ気",
        Language.Korean => "한",
        Language.Persian => "گ",
        _ => "",
    };

    public IEnumerable<Language> GetAllowedLanguages() => LanguageUtils.GetAllLanguages().Where(IsLanguageAllowed);

    /// <summary>Asks no further than it must: looking for a font takes a moment.</summary>
    public bool AllowsAtLeast(int count) => GetAllowedLanguages().Take(count).Count() == count;

    public int GetAllowedLanguagesCount() => GetAllowedLanguages().Count();
    public Language GetFirstAllowedLanguage() => GetAllowedLanguages().FirstOrDefault(GetDefaultLanguage());
    public string GetFirstAllowedLanguageString() => EnumText.Name(GetFirstAllowedLanguage());

    public string GetFirstKnownCsvLanguage() =>
        Localization.knownLanguages is [var first, ..] ? first : EnumText.Name(GetDefaultLanguage());

    /// <summary>The language of that name, or without a name the one after the current.</summary>
    /// <exception cref="ArgumentException">There is no such language.</exception>
    public Language GetNextLanguage(string? language = null)
    {
        if (language == null) return GetAllowedLanguages().FirstOrDefault(next => next > CurrentLanguage, GetFirstAllowedLanguage());
        return EnumText.TryParse(language, out Language known)
            ? known
            : throw new ArgumentException($"{language} is no language of the game.");
    }
}
