using System.Numerics;

namespace Mirelglow;

/// <summary>A flag for each language that the game offers, in rows.</summary>
public sealed class LanguagePanel : Component
{
    public SceneObject? LanguageParentPanel;
    /// <summary>Copied for each language, and never shown itself.</summary>
    public LanguageButton? LangaugeButtonPrefab;
    /// <summary>Becomes as wide as the flags need.</summary>
    public Widget? WindowPanel;
    public int minWidth = 60, buttonWidth = 93, buttonHeight;
    public int rows = 1;

    [NotStored] public List<LanguageButton> languageButtonList = [];

    protected override void OnSceneStart()
    {
        if (languageButtonList.Count == 0) Prepare(ChangeLanguage);
    }

    /// <param name="changed">Runs after each press.</param>
    public void Prepare(Action changed)
    {
        foreach (var old in languageButtonList) Destroy(old.Owner);
        languageButtonList = [];
        LangaugeButtonPrefab!.Owner.Active = false;
        var languages = The.languageSetup.GetAllowedLanguages().ToList();
        int columns = Math.Max(1, (languages.Count + rows - 1) / rows);
        for (int i = 0; i < languages.Count; i++)
        {
            var button = AddChild(LanguageParentPanel!, LangaugeButtonPrefab);
            button.Owner.Active = true;
            button.Owner.LocalPosition = new Vector3((i % columns - (columns - 1) * 0.5f) * buttonWidth, buttonHeight * (i / columns), 0);
            button.SetButtonLanguage(languages[i], changed);
            languageButtonList.Add(button);
        }
        if (WindowPanel != null) WindowPanel.Width = minWidth + columns * buttonWidth;
    }

    public void ChangeLanguage()
    {
        foreach (var button in languageButtonList) button.UpdateButton();
    }
}
