namespace Mirelglow;

/// <summary>Ties the texts to the rest of the game: the language setup follows them, and newer tables are fetched.</summary>
[HookOrder(-400)]
public sealed class CustomLocalization : Component
{
    public static CustomLocalization? Instance => Current<CustomLocalization>.Value;

    /// <summary>Makes sure that the one such component exists. Before any text is shown.</summary>
    public static void Check()
    {
        if (Instance != null || Stage.First<CustomLocalization>() != null) return;
        Log.Info("Creating new Custom Localization game object!");
        new SceneObject("_Loc").Add<CustomLocalization>();
    }

    protected override void OnCreated()
    {
        Current<CustomLocalization>.Value = this;
        Localization.updateLanguage = SetLanguage;
        string language = Localization.language;
        Log.Info("Current language on awake: " + language);
        SetLanguage(language);
    }

    protected override void OnSceneStart()
    {
        Localization.loadFunction = LocalizationsDownloader.customResourceLoad;
        LocalizationsDownloader.RedownloadLocalizationsOnlyToCacheAndResources();
    }

    protected override void OnDestroyed() => Current<CustomLocalization>.Leave(this);

    /// <summary>The language setup follows the texts. Answers the name of the setup's language.</summary>
    public static string SetLanguage(string language)
    {
        if (EnumText.TryParse(language, out Language known)) LanguageUtils.SetLanguage(known);
        else Log.Error($"{language} is no language of the game.");
        LanguageUtils.UpdateLanguage();
        return EnumText.Name(The.languageSetup.CurrentLanguage);
    }
}
