namespace Mirelglow;

/// <summary>
/// Asks the player to rate the game in the store. With a <see cref="NoButton"/> it offers yes, never and later;
/// without one it has five stars, and fewer than all lead to us instead of the store.
/// </summary>
public sealed class RateGamePopup : IngamePopup
{
    const int AllStars = 5;

    public LabelWidget? Header, YesLabel, NoLabel, CloseLabel;
    public required Button YesButton;
    public Button? NoButton;
    /// <summary>The lit and the unlit picture of each star. The two share a parent, which is its button.</summary>
    public List<SceneObject> RateStarsON = [], RateStarsOFF = [];

    [NotStored] public int Stars;

    /// <summary>Whether it may open by itself: there is a page to rate on, and the player has neither rated nor refused.</summary>
    public static bool MayAsk => StorePage.Address != null && Prefs.GetInt(PrefsKind.rated, 0) == 0 && !Storytelling.IsRunning;

    public static bool PopupExists() => PopupManager.PopupExists<RateGamePopup>();

    public static void ShowPopup(Action? onClose) =>
        ShowPopup(Localization.Get("RateGameSuggestion"), Localization.Get("RateYes"), Localization.Get("RateNo"),
            Localization.Get("RateLater"), onClose);

    public static void ShowPopup(string headerText, string yesText, string noText, string cancelText, Action? onClose)
    {
        Log.Info("Calling rate popup with text:" + headerText);
        if (!PrefabLibrary.TryShow<RateGamePopup>(onClose, popup => popup.Init(headerText, yesText, noText, cancelText)))
            Log.Error("Rate popup not found!");
    }

    public void Init(string headerText, string yesText, string noText, string closeText)
    {
        Header?.Text = headerText;
        YesLabel?.Text = yesText;
        NoLabel?.Text = noText;
        CloseLabel?.Text = closeText;
        if (NoButton == null) UIUtils.SetEnabled(YesButton, false);
    }

    protected override void ManualStart()
    {
        YesButton.OnClick.Set(NoButton == null ? BigGreenButtonClicked : () => Answer(RateNow));
        NoButton?.OnClick.Set(() => Answer(NotRate));
        foreach (var star in RateStarsON.Select(lit => lit.Parent!)) star.Get<Button>()?.OnClick.Set(() => StarTapped(star));
    }

    void Answer(Action answer)
    {
        Cancel();
        answer();
    }

    public void StarTapped(SceneObject star)
    {
        Stars = RateStarsON.FindIndex(lit => lit.Parent == star) + 1;
        for (int i = 0; i < RateStarsON.Count; i++) (RateStarsON[i].Active, RateStarsOFF[i].Active) = (i < Stars, i >= Stars);
        UIUtils.SetEnabled(YesButton, true);
    }

    public void BigGreenButtonClicked() => Answer(Stars == AllStars ? RateNow : static () => ReportBugPopup.ShowPopup(null));

    public static void RateNow()
    {
        Log.Info("Rated!" + The.config.bundleID);
        AskNoMore();
        if (Device.Open("market://details?id=" + The.config.bundleID)) return;
        if (StorePage.Address is { } page) Utils.OpenURL(page);
        else ConfirmPopup.ShowPopup(Localization.Get("RateNoStore"), null);
    }

    public static void NotRate()
    {
        Log.Info("Don't want to rate!");
        AskNoMore();
    }

    static void AskNoMore()
    {
        Prefs.SetInt(PrefsKind.rated, 1);
        Prefs.Save();
    }
}
