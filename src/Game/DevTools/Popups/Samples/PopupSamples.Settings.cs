/*
 * Shows settings, help, age and agreement popups. Samples that depend on configuration or stored
 * answers change these first, since the popup is opened in the last step or just before its fields
 * are filled in.
 */
namespace Mirelglow;

public static partial class PopupSamples
{
    [Sample<SettingsPopup>] static void Settings() => SettingsPopup.ShowPopup(null);
    [Sample<KeyboardSettingsPopup>] static void KeyHelp() => KeyboardSettingsPopup.ShowPopup();
    [Sample<ReportBugPopup>] static void BugReport() => PrefabLibrary.GetPreloadedPopup<ReportBugPopup>()!.StartAnimation();
    [Sample<ConfirmPopup>] static void Contact() => ReportBugPopup.ShowPopup(null);

    [Sample<BigConfirmPopup>] static void TechnicalHelp()
    {
        MadeUpProgress.TryReach(12);
        // Goes through the help button's own click handler, on a scene object made just for this,
        // instead of opening the popup directly.
        new SceneObject("Help").Add<TechnicalHelpButton>().OnClick();
    }

    [Sample<MenuSettingsPopup>] static void MenuSettings()
    {
        The.config.supportEmail = "post@marsh.example";
        MenuSettingsPopup.ShowPopup(null);
        var name = Stage.First<MenuSettingsPopup>()!.playerName!;
        // The name field's parent is switched on explicitly, so the generated name shows even
        // where the popup left that row hidden.
        name.Owner.Parent!.Active = true;
        name.SetNameValue(LanguageUtils.GenerateMyName());
    }

    [Sample<ConfirmAgePopup>("Rows/Ranges/Grown")] static void Age()
    {
        The.config.flags!.Add(Flag.AgeConfirm);
        The.config.Reset();
        // Forgets an earlier confirmation, so the question can be shown again on a repeated run.
        Prefs.DeleteKey(PrefsKind.AgeConfirmed);
        ConfirmAgePopup.ShowPopup(null);
    }

    [Sample<UserAgreementPopup>("Rows/Terms/CheckBox", "Rows/Privacy/CheckBox", "Foot/Done")] static void Agreement()
    {
        The.config.flags!.Add(Flag.HasUserAgreementPopup);
        The.config.Reset();
        // Both addresses are set after Reset, so that it cannot replace them, and before the popup
        // opens.
        The.config.termsUrl = "https://marsh.example/terms";
        The.config.privacyPolicyUrl = "https://marsh.example/privacy";
        Prefs.DeleteKey(PrefsKind.userAgreementAccepted);
        UserAgreementPopup.ShowPopup(null);
    }

    [Sample<TarvikPopupGameExit>] static void Exit()
    {
        // Existing login data is kept; otherwise the next server day is placed five hours ahead,
        // counted in milliseconds.
        Auth.loginData ??= new LoginData(new LoginToken { nextDayServerTime = Utils.UnixTimeMillis() + 5 * TimeSpan.MillisecondsPerHour });
        TarvikPopupGameExit.ShowPopup();
    }
}
