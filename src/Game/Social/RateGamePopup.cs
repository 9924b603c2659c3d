/*
 * Shows a preloaded popup that asks for a rating, and wires its two buttons. Yes opens a page and
 * No does not, but both end in NotRate, which stores the flag, and then close the popup. ShowPopup
 * does not read that flag itself.
 */
namespace Mirelglow;

/// <summary>Asks the player to rate the game in the store. Who has rated or refused is not asked again.</summary>
public sealed class RateGamePopup : IngamePopup
{
    public LabelWidget? Header, YesLabel, NoLabel, CloseLabel;
    public Button? YesButton, NoButton;

    public static bool PopupExists() => PopupManager.PopupExists<RateGamePopup>();

    public static void ShowPopup(Action? onClose)
    {
        if (!PopupExists() || PrefabLibrary.GetPreloadedPopup<RateGamePopup>() is not { } popup)
        {
            Log.Info("Rate popup not found!");
            return;
        }
        popup.onClose = onClose;
        popup.StartAnimation();
    }

    protected override void ManualStart()
    {
        Show(Header, "RateGameSuggestion");
        Show(YesLabel, "RateYes");
        Show(NoLabel, "RateNo");
        Show(CloseLabel, "RateLater");
        YesButton?.OnClick.Set(() =>
        {
            RateNow();
            Cancel();
        });
        NoButton?.OnClick.Set(() =>
        {
            NotRate();
            Cancel();
        });
    }

    static void Show(LabelWidget? label, string key)
    {
        if (label != null) label.Text = Localization.Get(key);
    }

    public static void RateNow()
    {
        // The web address is tried only when Device.Open answers false for the market link.
        if (!Device.Open("market://details?id=" + The.config.bundleID)) Device.Open(LanguageUtils.GetFullUrlWithLanguage());
        NotRate();
    }

    public static void NotRate()
    {
        // Rating and refusing store the same 1, so the two can't be told apart afterwards.
        Prefs.SetInt(PrefsKind.rated, 1);
        Prefs.Save();
    }
}
