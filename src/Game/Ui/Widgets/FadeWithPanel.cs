namespace Mirelglow;

/// <summary>Lets particles or a line fade with the panels above them, as widgets do.</summary>
public sealed class FadeWithPanel : Component
{
    List<Panel> panels = [];
    Renderer? picture;

    protected override void OnEnabled() => (panels, picture) = (Owner.AllInParents<Panel>(), Get<Renderer>());

    protected override void OnLateFrame()
    {
        float alpha = 1;
        for (int i = 0; i < panels.Count; i++) alpha *= panels[i].Alpha;
        picture?.Color = picture.Color.WithAlpha(alpha);
    }
}
