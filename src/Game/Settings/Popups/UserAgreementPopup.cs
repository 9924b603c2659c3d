namespace Mirelglow;

/// <summary>Asks once for the player's agreement to the terms and the privacy policy. Only in games whose configuration says so.</summary>
public sealed class UserAgreementPopup : IngamePopup
{
    public required Button doneButton, readMore1Button, readMore2Button;
    public required Toggle toggle1, toggle2;

    Action? onAgreeAction;

    bool IsAllTicked => toggle1.Value && toggle2.Value;

    public static bool PopupExists() =>
        The.config.HasFlag(Flag.HasUserAgreementPopup) && Prefs.GetInt(PrefsKind.userAgreementAccepted, 0) != 1
            && PopupManager.PopupExists<UserAgreementPopup>();

    /// <summary>Where nobody is asked, the agreement counts as given.</summary>
    public static void ShowPopup(Action? onAgreeAction)
    {
        if (!PopupExists() || PrefabLibrary.GetPreloadedPopup<UserAgreementPopup>() is not { } popup)
        {
            // Not for good: a server may switch the question on later, and it was never answered.
            if (The.config.HasFlag(Flag.HasUserAgreementPopup)) Accepted(onAgreeAction);
            else onAgreeAction?.Invoke();
            return;
        }
        popup.Init(onAgreeAction);
        popup.StartAnimation();
    }

    void Init(Action? onAgree)
    {
        onAgreeAction = onAgree;
        toggle1.OnChange.Set(Toggle);
        toggle2.OnChange.Set(Toggle);
        doneButton.OnClick.Set(Check);
        Link(readMore1Button, The.config.termsUrl);
        Link(readMore2Button, The.config.privacyPolicyUrl);
        // Closed without an answer, it would leave a menu without buttons.
        SetOnEscapeAction(TarvikPopupGameExit.ShowPopup);
    }

    static void Link(Button button, string? page)
    {
        button.Owner.Active = !string.IsNullOrEmpty(page);
        button.OnClick.Set(() => Utils.OpenURL(page!));
    }

    void Toggle() => UIUtils.SetEnabled(doneButton, IsAllTicked);

    void Check()
    {
        if (IsAllTicked)
        {
            Accepted(onAgreeAction);
            Close();
            return;
        }
        UIUtils.SetEnabled(doneButton, false);
        SmallItemPopup.ShowPopup(Icons.Warning, Localization.Get("AgreementNeeded"), null);
    }

    public static void Accepted(Action? action)
    {
        action?.Invoke();
        Prefs.SetInt(PrefsKind.userAgreementAccepted, 1);
        Prefs.Save();
    }
}
