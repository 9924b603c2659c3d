namespace Mirelglow;

/// <summary>Explains one booster.</summary>
[Data]
public sealed class TutorialObject
{
    public SpellKind spellKind;
    public SceneObject? go;
}

/// <summary>A short explanation for each booster, of which one is shown.</summary>
public sealed class SpellPopupTutorial : Component
{
    public List<TutorialObject> tutorials = [];
    [NotStored] public int activeId;

    public void ShowTutorial(SpellKind spellKind)
    {
        activeId = 0;
        for (int i = 0; i < tutorials.Count; i++)
        {
            bool isShown = tutorials[i].spellKind == spellKind;
            if (isShown) activeId = i;
            if (tutorials[i].go.Alive() is { } panel) panel.Active = isShown;
        }
    }

    /// <summary>The next one, and after the last the first.</summary>
    public void ShowTutorialInt()
    {
        if (tutorials.Count > 0) ShowTutorial(tutorials[(activeId + 1) % tutorials.Count].spellKind);
    }

    public void DisableAll() => ShowTutorial(SpellKind.None);
}
