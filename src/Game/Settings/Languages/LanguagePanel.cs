using System.Numerics;

namespace Mirelglow;

/// <summary>A flag for each language that the game offers, in rows.</summary>
public sealed class LanguagePanel : ScreenSizeListener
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

    /// <summary>A wide window has more of them in a row.</summary>
    public override void OnResize()
    {
        if (languageButtonList.Count > 0) Arrange();
    }

    /// <param name="changed">Runs after each press.</param>
    public void Prepare(Action changed)
    {
        foreach (var old in languageButtonList) Destroy(old.Owner);
        languageButtonList = [];
        LangaugeButtonPrefab!.Owner.Active = false;
        foreach (var language in The.languageSetup.GetAllowedLanguages())
        {
            var button = AddChild(LanguageParentPanel!, LangaugeButtonPrefab);
            button.Owner.Active = true;
            button.SetButtonLanguage(language, changed);
            languageButtonList.Add(button);
        }
        Arrange();
    }

    void Arrange()
    {
        int count = languageButtonList.Count;
        int usedRows = maxColumns > 0 ? Math.Max(rows, (count + maxColumns - 1) / maxColumns) : rows;
        int columns = Math.Max(1, (count + usedRows - 1) / usedRows);
        for (int i = 0; i < count; i++)
            languageButtonList[i].Owner.LocalPosition =
                new Vector3((i % columns - (columns - 1) * 0.5f) * buttonWidth, buttonHeight * (i / columns), 0);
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
