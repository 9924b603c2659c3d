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
    /// <summary>More languages than this take further rows; 0 keeps to <see cref="rows"/>.</summary>
    public int maxColumns;

    [NotStored] public List<LanguageButton> languageButtonList = [];

    protected override void OnSceneStart()
    {
        if (languageButtonList.Count == 0) Prepare(ChangeLanguage);
    }

    /// <param name="changed">Runs after each press.</param>
    public void Prepare(Action changed)
    {
        List<Language> languages = [.. The.languageSetup.GetAllowedLanguages()];
        foreach (var old in languageButtonList) Destroy(old.Owner);
        languageButtonList = [];
        LangaugeButtonPrefab!.Owner.Active = false;
        int usedRows = maxColumns > 0 ? Math.Max(rows, (languages.Count + maxColumns - 1) / maxColumns) : rows;
        int columns = Math.Max(1, (languages.Count + usedRows - 1) / usedRows);
        for (int i = 0; i < languages.Count; i++)
        {
            var button = AddChild(LanguageParentPanel!, LangaugeButtonPrefab);
            button.Owner.Active = true;
            button.Owner.LocalPosition = new Vector3((i % columns - (columns - 1) * 0.5f) * buttonWidth, buttonHeight * (i / columns), 0);
            button.SetButtonLanguage(languages[i], changed);
            languageButtonList.Add(button);
        }
        WindowPanel?.Width = minWidth + columns * buttonWidth;
        if (Get<Widget>() is not { } room) return;
        // The rows stand in the middle of the panel's own widget.
        room.Height = usedRows * Math.Abs(buttonHeight);
        LanguageParentPanel!.LocalPosition = new Vector3(0, -buttonHeight * (usedRows - 1) / 2f, 0);
    }

    public void ChangeLanguage()
    {
        foreach (var button in languageButtonList) button.UpdateButton();
    }
}
