namespace Mirelglow;

/// <summary>The flag among the options: switches between two languages, or opens the picker when there are more.</summary>
public sealed class CustomLanguageButton : SimpleButton, IClickListener
{
    public SpriteWidget? icon;
    /// <summary>Shows where a press leads instead of the current language.</summary>
    public bool showNextLanguageIcon;

    protected override void OnCreated()
    {
        icon ??= Get<SpriteWidget>();
        if (icon == null)
        {
            Log.Error("No icon found!", this);
            return;
        }
        CustomLocalization.Check();
        Sync();
        LanguageUtils.onLanguageChange += SyncLanguage;
    }

    protected override void OnDestroyed() => LanguageUtils.onLanguageChange -= SyncLanguage;

    public override void Sync()
    {
        Owner.Active = The.languageSetup.AllowsAtLeast(2);
        if (Owner.Active) SyncLanguage();
    }

    void SyncLanguage()
    {
        var setup = The.languageSetup;
        if (icon == null) Log.Error("No icon for language button!", this);
        else UIUtils.SetSpriteName(icon.Owner, EnumText.Name(showNextLanguageIcon ? setup.GetNextLanguage() : setup.CurrentLanguage));
    }

    public void OnClick()
    {
        if (The.languageSetup.GetAllowedLanguagesCount() >= 3)
        {
            LanguagePickerPopup.ShowPopup(OnLanguageChanged);
            return;
        }
        LanguageUtils.ChangeLanguage();
        OnLanguageChanged();
    }

    // The tables hold all languages, so nothing is read again.
    public static void OnLanguageChanged() => ConfigPanel.instance?.HideSecondLevel(instant: false);
}
