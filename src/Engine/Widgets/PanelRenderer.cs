/*
 * Draws the panels of an interface that name it as their renderer. Collect hands each of them its
 * index in the loop's panel list, and Draw finds the panel again by that index, so the list must
 * keep its order in between.
 */
using System.Numerics;

namespace Glow;

/// <summary>Draws all panels of one interface for its camera. It stands on the top object of the interface.</summary>
sealed class PanelRenderer : Renderer
{
    static readonly Vector3 everywhere = new(1e6f);

    public override Bounds Bounds => new(Owner.Position, everywhere);

    public static PanelRenderer For(SceneObject panel)
    {
        var top = panel.InterfaceRoot()?.Owner ?? panel;
        for (var part = panel; top == panel && part != null; part = part.Parent)
            if (part.Get<Panel>() != null) top = part;
        return top.GetOrAdd<PanelRenderer>();
    }

    protected internal override void Collect(DrawList list)
    {
        UiLoop.Current.DrawPass++;
        var panels = UiLoop.Current.Panels;
        for (int i = 0; i < panels.Count; i++)
            if (ReferenceEquals(panels[i].Renderer, this)) panels[i].Collect(this, list, i);
    }

    /// <summary>
    /// The high 16 bits pick the panel, the low 16 are its own number: 0x20005 is number 5 of panel
    /// 2.
    /// </summary>
    protected internal override void Draw(Canvas2D canvas, int part) =>
        UiLoop.Current.Panels[part >> 16].Draw(canvas, part & 0xFFFF, Owner, UiLoop.Current.DrawPass);
}
