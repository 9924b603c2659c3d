namespace Mirelglow;

/// <summary>One flag: a press switches the game to its language.</summary>
public sealed class LanguageButton : Component, IClickListener
{
    public SpriteWidget? flag;
    public LabelWidget? label;
    /// <summary>What the language calls itself, for those who read no English.</summary>
    public LabelWidget? ownName;
    /// <summary>Shown on the current language.</summary>
    public SceneObject? selectedObject;

    [NotStored] public Language langauge;
    [NotStored] public Action? onChange;

    public void SetButtonLanguage(Language newLangauge, Action? onChangeLangauge)
    {
        (langauge, onChange) = (newLangauge, onChangeLangauge);
        string name = EnumText.Name(langauge);
        if (flag != null) UIUtils.SetSpriteName(flag.Owner, name);
        label?.Text = name;
        ownName?.Text = LanguageUtils.OwnName[langauge];
        label?.Owner.Active = ownName?.Text != name;
        UpdateButton();
    }

    public void UpdateButton() => selectedObject?.Active = langauge == The.languageSetup.CurrentLanguage;

    public void SetLanguage()
    {
        LanguageUtils.ChangeLanguage(EnumText.Name(langauge));
        UpdateButton();
        onChange?.Invoke();
    }

    void IClickListener.OnClick() => SetLanguage();
}
