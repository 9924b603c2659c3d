namespace Mirelglow;

/// <summary>Lets the player pick one of many languages.</summary>
public sealed class LanguagePickerPopup : IngamePopup
{
    public LanguagePanel? languagePanel;

    /// <summary>Without a template the next language is taken at once.</summary>
    public static void ShowPopup(Action? onClose)
    {
        if (PrefabLibrary.GetPopupIfAny<LanguagePickerPopup>() is not { } popup)
        {
            LanguageUtils.ChangeLanguage();
            onClose?.Invoke();
            return;
        }
        popup.onClose = onClose;
        popup.languagePanel!.Prepare(popup.ChangeLanguage);
        popup.StartAnimation();
    }

    public void ChangeLanguage()
    {
        LocalizationsDownloader.RedownloadLocalizationsOnlyToCacheAndResources();
        Close();
    }

    public override bool AutofocusSetFromCode() => true;
    public override int GetMinVersion() => 3;
    public override int GetVersion() => languagePanel != null ? 3 : 0;
}
