/*
 * Shows the panel at currIndex and hides the others, beginning with the first at scene start.
 * ShowNext and ShowPrev stop at the ends instead of going round.
 */
namespace Mirelglow;

/// <summary>Panels of which one is shown.</summary>
public sealed class SimplePanelSlider : Component
{
    public List<SceneObject> panels = [];
    [NotStored] public int currIndex;

    protected override void OnSceneStart() => Show(0);

    public void ShowNext()
    {
        if (currIndex + 1 < panels.Count) Show(currIndex + 1);
    }

    public void ShowPrev()
    {
        if (currIndex > 0) Show(currIndex - 1);
    }

    void Show(int index)
    {
        currIndex = index;
        for (int i = 0; i < panels.Count; i++) panels[i].Active = i == index;
    }
}
