namespace Mirelglow;

/// <summary>Chooses the level of quality, remembers the player's choice, and tells the objects that depend on it.</summary>
public static class QualityDetection
{
    sealed class State
    {
        /// <summary>Hidden ones are among them, which no search of the scene would find.</summary>
        public readonly List<QualityDependent> Dependents = [];
    }

    public static int HighFpsLimit() => 33;
    public static int LowFpsLimit() => IsAutotuneQuality() ? 25 : 10;

    public static bool IsAutotuneQuality() => Prefs.GetInt(PrefsKind.AutotuneQuality, 1) != 0;

    public static void SetAutotuneQuality(bool autodetectQuality)
    {
        Prefs.SetInt(PrefsKind.AutotuneQuality, autodetectQuality ? 1 : 0);
        Prefs.Save();
    }

    public static Quality DetectQuality() => QualityLevel.Allowed((int)Quality.Good);
    public static Quality LoadQualityLevel() => QualityLevel.Allowed(Prefs.GetInt(PrefsKind.SelectedQualityLevel, (int)DetectQuality()));

    public static List<Quality> GetAllowedQualityLevels() =>
        [.. EnumText.Values<Quality>().Where(level => level <= QualityLevel.MaxQualityLevel)];

    public static string Localize(Quality quality) => Localization.Get(EnumText.Name(quality) + "Mobile");

    /// <summary>At the start. Whoever has never chosen sees all there is.</summary>
    public static void RestoreChoice() =>
        SetQuality(Prefs.GetInt(PrefsKind.SelectedQualityLevel, (int)Quality.Fantastic), overrideQuality: false);

    /// <summary>The same for games that tune themselves: they begin in the middle.</summary>
    public static void AutoChooseQualityLevel() => SetQuality((int)LoadQualityLevel(), overrideQuality: false);

    /// <param name="overrideQuality">It becomes the player's choice.</param>
    public static void SetQuality(int selectedQualityLevel, bool overrideQuality)
    {
        QualityLevel.Draw(QualityLevel.Allowed(selectedQualityLevel));
        UpdateQualitySettings();
        if (!overrideQuality) return;
        Prefs.SetInt(PrefsKind.SelectedQualityLevel, selectedQualityLevel);
        Prefs.Save();
    }

    public static void UpdateQualitySettings()
    {
        foreach (var dependent in Dependents.ToArray()) dependent.Alive()?.CheckFilter();
    }

    internal static List<QualityDependent> Dependents => Host.Current.State<State>().Dependents;
}
